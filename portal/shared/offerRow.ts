import { city } from '../city'
import type { Project } from '../city/projects'

/** An offer of a project, as it stands between rows about something else. */
export function offerRow({ id, name }: Project) {
  const coupon = city.coupons.rows.find(({ projectId }) => projectId === id)
  const data = coupon
    ? { name: `${name}限时优惠`, title: coupon.title, desc1: '最高可抵', desc2: `${coupon.amount}元`, btn: '立即领取', mark: `coupon${coupon.id}` }
    : { name: `${name}看房团`, title: '周末专车接送，免费', desc1: '', desc2: '到场即可咨询底价', btn: '我要参加', mark: `tour${id}` }
  return { type: 'ad', datatype: 'ad', data }
}

/** Rows with an offer after every few of them. */
export const withOffers = <Row>(rows: Row[], project: Project, every = 8) =>
  rows.flatMap((row, index) => index % every === 3 ? [row, offerRow(project)] : [row])
