import { photo } from '../photo'
import { accounts } from './accounts'
import { random } from './random'
import { table, times } from './table'
import { daysAgo } from './time'

/** The groups of users. Agents sell homes at second hand, consultants sell for a developer. */
export const RESIDENT = 3 as const
export const AGENT = 5 as const
export const DESIGNER = 7 as const
export const CONSULTANT = 9 as const

export type Profession = typeof AGENT | typeof DESIGNER | typeof CONSULTANT
export type UserGroup = typeof RESIDENT | Profession

export const professions: Partial<Record<UserGroup, string>> = { [AGENT]: '经纪人', [DESIGNER]: '设计师', [CONSULTANT]: '置业顾问' }

/** Who tries the client out logs in as one of these: the first of each group. */
export const TRIAL_RESIDENT = 1
export const TRIAL_AGENT = 2
export const TRIAL_CONSULTANT = 3
export const trialUsers = [TRIAL_RESIDENT, TRIAL_AGENT, TRIAL_CONSULTANT]
export const isTrialUser = (id: number) => trialUsers.includes(id)

const surnames = '王李张刘陈杨黄赵周吴徐孙马朱胡郭何高林罗郑梁谢宋唐许韩冯邓曹彭曾肖田董袁潘于蒋蔡余杜叶程苏魏吕丁任沈'
/** Users with an odd id are women, as their portraits show. */
const given = [
  ['思远', '子涵', '浩然', '志强', '晓峰', '文博', '建国', '俊杰', '一鸣', '国栋', '晨曦', '天宇'],
  ['雨桐', '欣怡', '静雯', '丽娜', '梦瑶', '佳琪', '雪梅', '婷婷', '海燕', '诗涵', '若兰', '小雅'],
] as const
const nicknames = [
  '住在江边的鱼',
  '想要大阳台',
  '云溪小白',
  '刚需上车中',
  '小户型研究员',
  '爱种花的阿姨',
  '北渡老王',
  '周末去看房',
  '等等再等等',
  '一只猫的房东',
  '通勤两小时',
  '学区焦虑妈妈',
  '装修踩坑记',
  '东湖跑步者',
  '新手爸爸',
  '南岭山下',
  '向阳而居',
  '梧桐树下',
  '换房进行时',
  '小城生活家',
]

const { pick, int } = random(2)

const personName = (id: number) => pick([...surnames]) + pick(given[id % 2 ? 1 : 0])

interface Person {
  group: UserGroup
  nickname: string
  phone?: string
  weixin?: { openId: string; unionId: string }
  appleid?: string
}

function person(id: number, { group, nickname, phone, weixin, appleid = '' }: Person) {
  return {
    group,
    phone: phone ?? `1${pick(['38', '39', '50', '58', '86', '77'])}0000${String(id).padStart(4, '0')}`,
    nickname,
    password: 'norvale2026',
    headimg: photo('portrait', id),
    openid: weixin?.openId ?? '',
    unionid: weixin?.unionId ?? '',
    appleid,
    /** Where pushes for this user go. */
    clientid: '',
    /** Certified for the group's profession, or as a person. */
    certified: group !== RESIDENT,
    points: int(0, 90) * 10,
    signature: '',
    /** Chats are answered by the assistant while the user is away. */
    aiReply: false,
    /** The city came with this person, and answers chats for them. */
    invented: true,
    /** When the number was changed last; 0 for one that never was. */
    phoneChanged: 0,
    /** Has asked for the account to be closed. */
    closing: false,
    joined: daysAgo(int(30, 900)),
  }
}

export const users = table(1, [
  { group: RESIDENT, phone: '13800000001', nickname: '小满', weixin: accounts.weixin1, appleid: accounts.apple1.openId },
  { group: AGENT, phone: '13800000002', nickname: '陈思远' },
  { group: CONSULTANT, phone: '13800000003', nickname: '林雨桐' },
  ...nicknames.map(nickname => ({ group: RESIDENT, nickname })),
  ...times(30).map(index => ({ group: AGENT, nickname: personName(24 + index) })),
  ...times(60).map(index => ({ group: CONSULTANT, nickname: personName(54 + index) })),
], person)

export type User = typeof users.rows[number]

/** Who tries the client out as a resident rents, alone, and looks for a small first home; see `homeSeeker`. */
export const isSeeker = (id: number) => id === TRIAL_RESIDENT

/** Those who offer homes and shops, too; the others only look and talk. */
export const publishers = [...users.rows]

const talkers = `老周不加班 豆浆不加糖 南门修车的 糖糖妈妈 七楼的猫 阿梨 早班地铁 晚晚 大鹏 西瓜中间那一口 江边钓鱼佬 林间 陈师傅 阳台种番茄 小何同学 一碗馄饨 老码头的风 米粒
骑车去上班 安静的下午 阿杰 芝麻汤圆 建筑系在逃生 图书馆的窗 二胎奶爸 云朵面包 铁皮柜 秋秋 不吃香菜 双双 石桥老李 桃子气泡水 夜跑五公里 教英语的艾米 张工 蓝色雨伞 等红灯 小葵
羽毛球搭子 外婆的菜园 白鹭洲的早晨 叶子黄了 开出租的老吴 南岭护士 阿宽 橘子味的夏天 半格电 奶茶三分糖 大学城学长 会计小杨 修表的 周末烤饼干 梧桐道十二号 萌萌在搬家 老船厂二代 鹿鹿
一杯白水 朵朵的画 阿伟不饿 月亮不睡`.split(/\s+/)
users.fill(talkers, (id, nickname) => person(id, { group: RESIDENT, nickname }))

export const inGroup = (group: UserGroup) => users.rows.filter(user => user.group === group)
export const userByPhone = (phone: string) => users.rows.find(user => user.phone === phone)

export function register(phone: string): User {
  const user = users.add(person(0, { group: RESIDENT, phone, nickname: `用户${phone.slice(-4)}` }))
  return Object.assign(user, { headimg: photo('portrait', user.id), password: '', points: 0, invented: false, joined: Date.now() })
}
