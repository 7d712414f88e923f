/*
 * Serves a short questionnaire for people who want to buy: its choices, some projects to tick, and
 * the saving of the answers. The answers are not kept field by field but joined into the text of
 * one lead.
 */
import { city } from '../city'
import { byHits } from '../city/table'
import { keepLead } from '../shared/lead'
import { share } from '../links'
import { photo } from '../photo'
import { done, script } from '../script'
import { options } from '../shared/projectFilter'

const others = ['学校近', '地铁口', '现房', '精装修', '带花园', '车位充足', '低密度', '品牌物业', '适合老人']
/**
 * The order matters, because base preselects by position: priceIndex 2, counted from 0, is 30-40万.
 */
const budgets = ['20万以内', '20-30万', '30-40万', '40-50万', '50-70万', '70-100万', '100万以上']

export default script({
  read: {
    base: () => ({
      title: '买房帮',
      desc1: '一对一帮您买房',
      desc2: '解析属于您的专属买房方案·多套方案',
      subbtn: '立即提交',
      completebtn: '完成',
      verifybtn: '本机号码一键报名',
      verifydesc: '并使用本机号码一键报名',
      unitsItem: options('rooms', '不限'),
      priceItem: budgets,
      priceIndex: 2,
      distItem: options('district', '不限'),
      distNum: 7,
      otherItem: others.map((name, index) => ({ name, value: index + 1, checked: false })),
      share: share('/pagesA/index/user_question', '五个问题，帮您选出好房', '一对一解析您的买房需求'),
    }),
    // Only projects with saleState 1 are offered, at most 24 of them, in pages of 8.
    recomhouse: ask =>
      ask.page(city.projects.where(({ saleState }) => saleState === 1).sort(byHits).slice(0, 24), ({ id, name }) => ({ hid: id, hname: name }), 8),
  },
  write: {
    save: ask => {
      // The lead belongs to no object, hence the 0. Empty answers are dropped before joining, so a
      // form with only rooms and district filled in gives two parts and a single separator.
      keepLead(ask, {
        about: 'user_question',
        objectId: 0,
        phone: ask.text('phone'),
        text: ['unitstext', 'disttext', 'hnames', 'othertext']
          .map(field => ask.text(field))
          .filter(Boolean)
          .join('；'),
      })
      return done('提交成功', {
        result: {
          topimg: photo('facade', 65, { w: 750, h: 300 }),
          text1: '需求已收到',
          text2: '买房顾问会在一个工作日内联系您',
          icons: '',
        },
      })
    },
  },
})
