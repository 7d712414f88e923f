/*
 * Serves the home service pages, posters for sharing them, and a renovation campaign with its
 * sign-up. Links made for a signed-in user carry that user's id as suid, and the sign-up files its
 * lead under the suid it receives, which ties it to whoever shared the page.
 */
import { FAMOUS_PROJECT } from '../city/projects'
import { TRIAL_CONSULTANT } from '../city/users'
import { link, share } from '../links'
import { photo } from '../photo'
import { done, script } from '../script'
import { serviceOf, servicePage } from '../shared/homeServices'
import { keepLead } from '../shared/lead'

const steps = [
  ['装修季', '免费量房，三天出报价'],
  ['一、上门量房', '约好时间，设计师带着仪器来'],
  ['二、选定方案', '材料和颜色当面比，报价不漏项'],
  ['三、安心施工', '监理每周到场，进度随时看'],
  ['四、验收入住', '环保检测合格再付尾款'],
]
/** The scenes that go with them. */
const scenes = [0, 1, 4, 7, 3]

export default script({
  read: {
    jianli: ask => servicePage('jianli', ask),
    yanfang: ask => servicePage('yanfang', ask),
    poster: ask => {
      const name = ask.text('obj')
      // Only the first picture's words are used; a service without pictures leaves words
      // undefined.
      const {
        name: title,
        price,
        pictures: [words],
      } = serviceOf(name)
      // Missing words become empty texts instead of being dropped, so the lines after them keep
      // their places between the bars.
      return {
        poster: photo('salecard', name, {
          w: 750,
          h: 1200,
          text: [
            title,
            `${price}元`,
            words?.[1] ?? '',
            `${ask.origin}/#/pagesI/index/${name}${ask.user ? `?suid=${ask.user.id}` : ''}`,
            '查看服务详情，在线购买',
            words?.[2] ?? '',
          ].join('|'),
        }),
      }
    },
    // Each step is paired with the scene at the same index, so both lists must keep the same
    // order.
    housezx2024: ask => ({
      title: '装修季',
      topimgs: steps.map((words, index) => photo('campaign', scenes[index] ?? 0, { w: 750, h: 640, text: words.join('|') })),
      button: '立即报名',
      buttips: '报名',
      chatbtn: '在线咨询',
      chaturl: link.chat(TRIAL_CONSULTANT, FAMOUS_PROJECT),
      phonebtn: '电话咨询',
      phone: '400-800-0606',
      share: share(
        `/pagesG/index/house_zx${ask.user ? `?suid=${ask.user.id}` : ''}`,
        '装修季：免费量房，三天出报价',
        '设计、施工、监理，一站办完',
        photo('renovation', 0, { w: 300, h: 300 }),
      ),
    }),
  },
  write: {
    doShare: ask => done('', { shared: serviceOf(ask.text('objval')).name }),
    housezx2024Save(ask) {
      // A sign-up through a shared link has the sharer's id as objectId.
      keepLead(ask, { about: 'housezx2024', objectId: ask.number('suid'), name: ask.text('nickname'), phone: ask.text('phone') })
      return done('报名成功，设计师会在一天内联系您')
    },
  },
})
