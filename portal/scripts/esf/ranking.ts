/*
 * Ranks agents by what they have published and supplies the choices for ordering and narrowing
 * that ranking. The two handlers are tied together by the position of a name in orders:
 * pub_manage_base sends it as value, and pub_manage_rank takes it back as order.
 */
import { city } from '../../city'
import { companyOf, isRegistered } from '../../city/people'
import { rentsBy, salesBy } from '../../city/listings'
import { homeOf } from '../../links'
import { badgeOf } from '../../rows'
import type { Ask } from '../../script'
import { partOf, worksOf } from '../../shared/agentWork'
import { finds } from '../../shared/finds'

/** What an agent's works come to; one that many have watched was a good one. */
function totals(userId: number, estateId: number) {
  const works = worksOf(userId, estateId)
  // Without works quality is 0 and not the base of 60. If partOf gives 50, quality is 60 + 20 =
  // 80.
  return {
    works: works.length, plays: works.reduce((sum, { plays }) => sum + plays, 0),
    quality: works.length && 60 + Math.round(partOf(works, ({ plays }) => plays > 1000) * 0.4),
  }
}
type Totals = ReturnType<typeof totals>

/**
 * The order of the entries has a meaning for the client: moving one changes what a sent number
 * selects, and the first is checked by default. In 综合排序, 5 works of quality 80 weigh 400 and so
 * beat 4 of quality 90 with 360.
 */
const orders: Record<string, (of: Totals) => number> = {
  综合排序: ({ works, quality }) => works * quality,
  作品最多: ({ works }) => works,
  播放最多: ({ plays }) => plays,
  质量最高: ({ quality }) => quality,
}

/** What the ranking can be narrowed to: the estates that the user has published something about. */
export function pub_manage_base(ask: Ask) {
  const places = new Set(worksOf(ask.number('uid')).map(({ placeId }) => placeId))
  const estates = city.estates.where(({ id }) => places.has(id))
  // Without any estate house_list is empty altogether, lacking even the entry for 全部.
  return {
    order_group: Object.keys(orders).map((name, value) => ({ name, value, checked: value === 0 })),
    house_list: estates.length ? [{ name: '全部', value: 0, checked: true }, ...estates.map(({ id, name }) => ({ name, value: id, checked: false }))] : [],
    tips: '按经纪人发布的动态和房源视频统计',
    pub_button: '去发布内容',
    pub_url: '/pagesD/index/user_content_pub?ctype=5',
  }
}

/** Agents by what they have published; those without any works come last, and have no place. */
export function pub_manage_rank(ask: Ask) {
  // A number without an entry falls back to the count of works.
  const weight = Object.values(orders)[ask.number('order')] ?? (({ works }) => works)
  // Places are given before the search by name, so an agent found by a keyword keeps the place
  // held in the whole ranking. Agents without works are kept only while no estate is chosen.
  const ranked = city.agents.rows
    .map(agent => ({ agent, user: city.users.must(agent.userId), ...totals(agent.userId, ask.number('hid')) }))
    .filter(({ works }) => works || !ask.number('hid'))
    .sort((a, b) => weight(b) - weight(a))
    .map((row, index) => ({ ...row, no: row.works ? index + 1 : '' }))
    .filter(({ user }) => finds(ask.keys, [user.nickname, companyOf(user.id)]))
  return ask.page(ranked, ({ agent, user, no, works, plays, quality }) => ({
    no,
    url: homeOf(user),
    headimg: user.headimg,
    rzimg: badgeOf(user),
    username: user.nickname,
    filings_text: isRegistered(agent) ? '已备案' : '',
    company_name: companyOf(user.id),
    cstotal: salesBy(user.id).length,
    cztotal: rentsBy(user.id).length,
    content_total: works,
    play_total: plays,
    quality_score: quality,
  }))
}
