import { plates } from './places'
import { FAMOUS_PROJECT, projects } from './projects'
import { random } from './random'
import { table } from './table'
import { AGENT, CONSULTANT, inGroup, users } from './users'

const { pick, int, some, chance } = random(5)

/** Estate agencies with their shops. */
export const companies = table(801, ['诺家不动产', '江畔房产', '邻里置换', '安居驿站', '云溪房屋', '好邻居地产', '南岭不动产', '白鹭房产'], (_, name) => ({
  name,
  shops: some(plates.rows, 3).map(plate => `${name}${plate.name}店`),
  licence: `诺房经备字第${int(1000, 9999)}号`,
  phone: `0500-3${int(100000, 999999)}`,
}))

/** What an estate agent is beside a user. */
export const agents = table(601, inGroup(AGENT), (_, user) => {
  const company = pick(companies.rows)
  return {
    userId: user.id,
    companyId: company.id,
    shop: pick(company.shops),
    plateIds: some(plates.rows, 2).map(({ id }) => id),
    years: int(1, 12),
    deals: int(3, 160),
    score: int(42, 50) / 10,
    hottag: chance(0.4) ? pick(['金牌经纪人', '带看达人', '响应快', '学区专家']) : '',
    licence: `诺经纪${int(20180000, 20259999)}`,
    intro: pick(['深耕本地二手房，熟悉每个小区的优缺点。', '真房源、真价格，随时带看。', '帮您算清每一笔税费，省心过户。', '专注学区房和改善型住房。']),
  }
})

/** What a property consultant is beside a user: each serves one project, the well-known ones have several. */
export const consultants = table(501, inGroup(CONSULTANT), (id, user) => ({
  userId: user.id,
  projectId: projects.must(FAMOUS_PROJECT + (id - 501 < 45 ? id - 501 : (id - 501) % 15)).id,
  years: int(1, 8),
  served: int(30, 900),
  score: int(44, 50) / 10,
  hits: int(200, 20000),
  tags: some(['回复快', '专业耐心', '熟悉政策', '可约车看房', '懂户型', '优惠多'], 3),
  intro: pick(['买房路上，做您的贴心参谋。', '户型、贷款、配套，有问必答。', '不催不烦，陪您一套套慢慢挑。']),
}))

export type Agent = typeof agents.rows[number]
export type Consultant = typeof consultants.rows[number]

/** Whoever has just begun isn't registered yet. */
export const isRegistered = ({ years }: Agent) => years > 1

export const agentOf = (userId: number) => agents.rows.find(agent => agent.userId === userId)
export const consultantOf = (userId: number) => consultants.rows.find(consultant => consultant.userId === userId)
/** The agency that somebody works for; empty for anybody but an agent. */
export function companyOf(userId: number) {
  const agent = agentOf(userId)
  return agent ? companies.must(agent.companyId).name : ''
}
export const consultantsOf = (projectId: number) => consultants.where(consultant => consultant.projectId === projectId)

agents.rows.forEach(({ userId, intro }) => Object.assign(users.must(userId), { signature: intro }))
consultants.rows.forEach(({ userId, intro }) => Object.assign(users.must(userId), { signature: intro }))
