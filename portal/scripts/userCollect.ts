/*
 * Handles the forms by which a visitor leaves a phone number, claims a coupon or takes a special
 * offer. userSave is the general entry: it works out what the form is about, turns away repeats
 * and wrong codes, and then ends in one of three outcomes, a coupon, a special or a stored lead.
 * getCard and getSpecial reach the same two claim helpers directly, with the id in a field of
 * their own.
 */
import { city } from '../city'
import { entrust } from '../city/customerPool'
import { checkCode } from '../server/codes'
import { keepLead } from '../shared/lead'
import { openActivity } from '../shared/liveActivity'
import { sentBefore } from '../shared/sentBefore'
import { take } from '../shared/take'
import { done, own, refused, script, type Ask } from '../script'

/**
 * Keyed by the form's objtype. A type that is missing here still succeeds and gets the general
 * 提交成功.
 */
const messages: Record<string, string> = {
  house: '预约成功，置业顾问会尽快与您联系',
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
  deal_price: '关注成功，有新成交价会通知您',
  house_deal_activity: '报名成功，工作人员会尽快与您联系',
  house_pool_collect: '关注成功，有新楼栋会通知您',
  house_pool_activity: '报名成功，工作人员会尽快与您联系',
  house_vr_dingyue: '订阅成功，有新全景会通知您',
  units_vr_dingyue: '订阅成功，有新户型会通知您',
  house_3dld_dingyue: '订阅成功，楼栋有变化会通知您',
  live_activity: '报名成功，工作人员会尽快与您联系',
}

/** After these somebody of the project calls, who reads where the customer comes from. */
const calls: Record<string, string> = { house: '预约看房', house_tuangou: '团购报名', house_kft: '看房活动报名', yh_notice: '优惠咨询', gjj_notice: '贷款咨询' }

const takeCoupon = (ask: Ask, id: number) => take(ask, 'card', city.coupons.get(id), '领取成功')
const takeSpecial = (ask: Ask, id: number) => take(ask, 'special', city.specials.get(id), '抢购成功，请在7天内到售楼处办理')

/** Campaigns, and offers that stand between other rows, give out coupons by the button of a lead. */
const couponIn = ({ text, number }: Ask) => text('objtype') === 'card' ? number('objid') : Number(/^coupon(\d+)$/.exec(text('objmark'))?.[1] ?? 0)

export default script({
  write: {
    userSave: ask => {
      const about = ask.text('objtype', 'house_tuangou')
      const saved = done(own(messages, about) ?? '提交成功')
      // A repeat gets the same success answer as the first time and ends here, so it neither needs
      // its code again nor leaves a second lead.
      if (sentBefore(ask, city.leads.rows)) return saved
      // A number that was typed comes with a code.
      if (ask.text('code') && !checkCode(ask.text('phone'), about, ask.text('code'))) return refused('验证码错误或已失效')
      // objectId prefers activityid and falls back to objval. source stays empty for types outside
      // calls, which is what later keeps them from being entrusted to anybody.
      const [objectId, phone, source] = [ask.number('activityid', ask.number('objval')), ask.text('phone'), own(calls, about)]
      // couponIn gives 0 when the form names no coupon, and 0 lets the request go on as a lead. An
      // objmark of coupon12 gives 12, while coupon12a gives 0 because the pattern must match the
      // whole text.
      if (couponIn(ask)) return takeCoupon(ask, couponIn(ask))
      if (about === 'special') return takeSpecial(ask, ask.number('objid'))
      // Opening the activity doesn't replace the lead: control goes on to keepLead.
      if (about === 'live_activity') openActivity(objectId, { userId: ask.number('uid'), phone })
      keepLead(ask, { about, objectId, phone, text: ask.text('objmark') }, () => source && entrust(ask.number('objval'), phone, source))
      return saved
    },
    getCard: ask => ({
      ...takeCoupon(ask, ask.number('card_id')),
      popup: { show: true, title: '领取成功', desc: '到访时向置业顾问出示即可使用', btn: '查看卡券', url: '/pagesF/my/my_coupon' },
    }),
    getSpecial: ask => takeSpecial(ask, ask.number('special_id')),
  },
})
