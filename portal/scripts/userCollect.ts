import { city } from '../city'
import { claim, isOpen, type Claim } from '../city/claims'
import { checkCode } from '../server/codes'
import { isPhone, keepLead } from '../shared/lead'
import { done, own, Refusal, refused, script, type Ask } from '../script'

const messages: Record<string, string> = {
  house_tuangou: '报名成功，工作人员会尽快与您联系',
  kp_notice: '订阅成功，开盘时会通知您',
  jj_notice: '订阅成功，降价时会通知您',
  dt_notice: '订阅成功，有新动态会通知您',
  yh_notice: '已为您登记，优惠详情会尽快发给您',
  ask_salehouse: '房源表已发送，请留意短信',
  authorize_gethouse: '资料已发送，请留意短信',
  gjj_notice: '已登记，顾问会告诉您可贷额度',
  house_kft: '报名成功，专车顾问会尽快联系您',
  house_vr_detail: '订阅成功，楼盘有变化会通知您',
  used_deal_price: '关注成功，有新成交会通知您',
}

/** Gives a user one of a coupon, or of a home at a special price, as long as there are any. */
function take(ask: Ask, kind: Claim['kind'], offer: { id: number, left: number } | undefined, message: string) {
  if (!isPhone(ask.text('phone'))) throw new Refusal('手机号格式有误')
  if (!offer?.left) return refused('来晚一步，已经领完了')
  const userId = ask.number('uid')
  if (userId && city.claims.rows.some(row => row.userId === userId && row.kind === kind && row.offerId === offer.id && isOpen(row))) return refused('您已经领过了')
  offer.left--
  claim(userId, kind, offer.id)
  return done(message)
}

export default script({
  write: {
    userSave: (ask) => {
      const about = ask.text('objtype', 'house_tuangou')
      // A number that was typed comes with a code.
      if (ask.text('code') && !checkCode(ask.text('phone'), about, ask.text('code'))) return refused('验证码错误或已失效')
      keepLead(ask, { about, objectId: ask.number('objval'), phone: ask.text('phone'), text: ask.text('objmark') })
      return done(own(messages, about) ?? '提交成功')
    },
    getCard: ask => ({
      ...take(ask, 'card', city.coupons.get(ask.number('card_id')), '领取成功'),
      popup: { show: true, title: '领取成功', desc: '到访时向置业顾问出示即可使用', btn: '查看卡券', url: '/pagesF/my/my_coupon' },
    }),
    getSpecial: ask => take(ask, 'special', city.specials.get(ask.number('special_id')), '抢购成功，请在7天内到售楼处办理'),
  },
})
