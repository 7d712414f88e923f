import { keepLead } from '../shared/lead'
import { done, own, script } from '../script'

const messages: Record<string, string> = {
  house_tuangou: '报名成功，工作人员会尽快与您联系',
  kp_notice: '订阅成功，开盘时会通知您',
  jj_notice: '订阅成功，降价时会通知您',
  dt_notice: '订阅成功，有新动态会通知您',
  house_kft: '报名成功，专车顾问会尽快联系您',
  house_vr_detail: '订阅成功，楼盘有变化会通知您',
}

export default script({
  write: {
    userSave: (ask) => {
      const about = ask.text('objtype', 'house_tuangou')
      keepLead(ask, { about, objectId: ask.number('objval'), phone: ask.text('phone'), text: ask.text('objmark') })
      return done(own(messages, about) ?? '提交成功')
    },
  },
})
