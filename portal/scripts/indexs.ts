import { getInterEnve } from '../shared/envelope'
import { isPhone } from '../shared/lead'
import { topicInfo } from '../pages/topic'
import { photo } from '../photo'
import { done, refused, script } from '../script'
import { sendCode } from '../server/codes'

export default script({
  read: {
    clickPushOnline: () => done(),
    ztinfo: ask => topicInfo(ask.text('id'), ask.origin),
    startup: () => ({
      list: [1, 2, 3, 4].map(id => ({ img: photo('poster', id, { w: 750, h: 1334 }), url: '' })),
      autoplay: false,
      duration: 500,
      jumpover: '跳过',
      experience: '立即体验',
      autotime: 0,
      lasttime: 0,
    }),
    startad: () => ({
      adshow: 1,
      img: photo('poster', 'ad', { w: 750, h: 1334 }),
      url: '/pagesA/index/house_activity',
      jumpover: '跳过广告',
      experience: '立即进入',
      autotime: 3,
    }),
  },
  write: {
    sendSmsCode: (ask) => {
      const phone = ask.text('phone')
      if (!isPhone(phone)) return refused('手机号格式有误')
      sendCode(phone, ask.text('send_type'))
      return done('短信已发送，请注意查收')
    },
    getInterEnve,
  },
})
