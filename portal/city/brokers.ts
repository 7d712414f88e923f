import { randomBytes, scryptSync } from 'node:crypto'
import { FAMOUS_PROJECT, projects } from './projects'
import { Table } from './table'
import { daysAgo } from './time'
import { RESIDENT, inGroup } from './users'

/** Who may bring buyers to a project, and whether that takes a company. */
export const brokerKinds = [
  { id: 1, name: '自由经纪人', company: false, reward: '成交后按合同总价的0.5%结算' },
  { id: 2, name: '中介经纪人', company: true, reward: '成交后按合同总价的1%结算，由所在公司代收' },
  { id: 3, name: '老业主', company: false, reward: '每推荐成交一套，减免一年物业费' },
  { id: 4, name: '企业员工', company: true, reward: '每推荐成交一套，奖励5000元' },
]

/** Somebody who has signed up to bring buyers to a project. */
export interface Broker {
  projectId: number
  kindId: number
  username: string
  phone: string
  weixin: string
  company: string
  /** Where the registration came from. */
  channel: string
  /** Only what a password can be checked against. */
  password: string
  time: number
}

export const sealed = (password: string, salt = randomBytes(16).toString('hex')) => `${salt}:${scryptSync(password, salt, 32).toString('hex')}`
export const fits = (password: string, seal: string) => sealed(password, seal.split(':')[0]) === seal

export const brokers = new Table<Broker>(99701)

const surnames = '陈林赵许沈陆顾程方宋'
const given = ['晓峰', '静雯', '国栋', '若兰', '志远', '海燕', '明哲']
const companies = ['江畔房产', '邻里置换', '安居驿站', '云溪房屋']

// The first projects have had their programmes for longest.
for (const { id: projectId } of projects.rows.slice(0, 12)) {
  const count = projectId === FAMOUS_PROJECT ? 26 : projectId % 5
  for (const { id, phone } of inGroup(RESIDENT).slice(1, count + 1).reverse()) {
    const kind = brokerKinds[id % 4] ?? { id: 1, company: false }
    brokers.add({
      projectId,
      kindId: kind.id,
      username: `${surnames[id % surnames.length]}${given[id % given.length]}`,
      phone,
      weixin: id % 3 ? `wx_${phone.slice(-6)}` : '',
      company: kind.company ? companies[id % companies.length] ?? '' : '',
      channel: '',
      password: '',
      time: daysAgo(id * 2, 9 + id % 9, id * 7 % 60),
    })
  }
}
