/*
 * Lists gifts, shows one and exchanges points for it. An exchange lowers the stock, takes the
 * points and stores a record, which exchange_list later reads back for its owner.
 */
import { city } from '../../city'
import { earn } from '../../city/activity'
import { minute } from '../../city/time'
import { link, share } from '../../links'
import { done, refused, type Ask } from '../../script'
import { giftItem } from './centre'

const page = '/pagesG/my/jifen_goods'

/** All gifts, or those that a project gives. */
export function jifen_goods(ask: Ask) {
  const hid = ask.number('hid')
  // Without a project id the whole table passes, including gifts that are out of stock, which the
  // points centre leaves out.
  const gifts = city.gifts.where(({ projectId }) => !hid || projectId === hid)
  return { ...ask.page(gifts, giftItem), share: { ...share(hid ? `${page}?hid=${hid}` : page, '积分兑好礼', '签到看房攒积分，好礼带回家'), mini: true } }
}

export function jifen_goods_info(ask: Ask) {
  const gift = city.gifts.get(ask.number('id'))
  if (!gift) return refused('礼品不存在或已下架')
  // A gift without a project looks up id 0; when nothing is found, its own tag is shown and the
  // link stays empty.
  const project = city.projects.get(gift.projectId ?? 0)
  return done('', {
    data: {
      thumb: gift.thumb,
      tags: project ? `${project.name}赠送` : gift.tag,
      url: project ? link.project(project.id) : '',
      name: gift.name,
      account: gift.points,
      kcnum: gift.left,
      getType: '门店自提',
      jifen: ask.user?.points ?? 0,
      getDesc: { title: '友情提示', content: '<p>兑换后请在30天内到Veranto门店出示手机号领取，积分不退还。</p>', url: '', opentype: 'navigate' },
      share: { ...share(`/pagesG/my/jifen_exchange?id=${gift.id}`, gift.name, `${gift.points}积分就能兑换`, gift.thumb), mini: true },
    },
  })
}

export function jifenExchange(ask: Ask) {
  const { member } = ask
  const gift = city.gifts.get(ask.number('gid'))
  // One test covers both an unknown gift and an empty stock, with the same message.
  if (!gift?.left) return refused('来晚一步，礼品已兑完')
  if (member.points < gift.points) return refused('当前积分不够兑换该礼品')
  // Reached after stock and balance have been checked, so neither falls below zero here: a gift of
  // 50 points needs a member with at least 50.
  gift.left--
  earn(member.id, -gift.points, `兑换${gift.name}`)
  city.exchanges.add({ userId: member.id, giftId: gift.id, time: Date.now(), collected: false })
  return done('兑换成功')
}

export const exchange_list = (ask: Ask) => ({
  jifenTotal: ask.user?.points ?? 0,
  ...ask.page(city.exchanges.where(({ userId }) => userId === ask.user?.id), ({ time, giftId, collected }) => {
    // Name and points are read from the gift as it is now, since the exchange keeps just its id.
    const { name, points } = city.gifts.must(giftId)
    return { time: minute(time), remark: name, account: points, type: 1, feedback: collected ? 1 : 2, feedtext: '待领取' }
  }),
})
