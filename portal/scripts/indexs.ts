/*
 * Serves what the app asks for around its start, namely opening posters and an ad, along with
 * topic pages, SMS codes and red envelopes.
 */
import { getInterEnve } from '../shared/envelope'
import { smsCode } from '../shared/smsCode'
import { topicInfo } from '../pages/topic'
import { photo } from '../photo'
import { done, script } from '../script'

export default script({
  read: {
    clickPushOnline: () => done(),
    ztinfo: ask => topicInfo(ask.text('id'), ask.origin),
    // Four posters, numbered 1 to 4, with an empty url.
    startup: () => ({
      list: [1, 2, 3, 4].map(id => ({ img: photo('poster', id, { w: 750, h: 1334 }), url: '' })),
      autoplay: false,
      duration: 500,
      jumpover: '跳过',
      experience: '立即体验',
      autotime: 0,
      lasttime: 0,
    }),
    // Asks photo for the same poster as the full-screen popup of the home page.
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
    sendSmsCode: smsCode,
    getInterEnve,
  },
})
