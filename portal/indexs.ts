/*
 * Acknowledges clicks on pushes, and has a code sent to a phone number that is well formed.
 */
import { done, refused, script } from './script'
import { sendCode } from './server/codes'

export default script({
  read: {
    clickPushOnline: () => done(),
  },
  write: {
    sendSmsCode: (ask) => {
      const phone = ask.text('phone')
      // Eleven digits, beginning with 1 and then not 0: 13800000001 passes, 10800000001 is refused
      // before `sendCode` runs.
      if (!/^1[1-9]\d{9}$/.test(phone)) return refused('手机号格式有误')
      sendCode(phone, ask.text('send_type'))
      return done('短信已发送，请注意查收')
    },
  },
})
