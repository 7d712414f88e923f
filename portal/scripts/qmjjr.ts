/*
 * Runs the registration of brokers who recommend buyers for a project. `register` gives the form
 * with the kinds of broker and their agreements, `registerSave` checks what comes back and stores
 * it in `brokers`, and `list` shows the registered ones of a project to users. The kind is stored
 * as an id and turned back into a name by `kindOf`.
 */
import { city } from '../city'
import { brokerKinds, brokers, fits, sealed } from '../city/brokers'
import { second } from '../city/time'
import { link, share } from '../links'
import { photo } from '../photo'
import { done, refused, script, type Ask } from '../script'
import { finds } from '../shared/finds'
import { isPhone } from '../shared/lead'

/**
 * Undefined for an unknown id: `registerSave` refuses then, and `list` shows an empty name.
 */
const kindOf = (id: number) => brokerKinds.find(kind => kind.id === id)

/**
 * The numbers of the sections come from their place in the array, so one that is added or moved
 * renumbers the rest.
 */
const agreement = (name: string, reward: string) => [
  `<p>欢迎成为本项目的${name}。注册即表示您了解并同意以下约定：</p>`,
  ...[
    ['推荐', '您可以推荐有购房意向的亲友到访。推荐前请先征得本人同意，再登记姓名和电话。'],
    ['保护期', '客户首次到访起三十天内成交，计入您的推荐。同一客户以最先登记者为准。'],
    ['奖励', `${reward}。客户付清首付款并完成网签后三十天内发放。`],
    ['诚信', '不得承诺折扣、虚构房源或收取客户费用；一经查实，取消资格和未发放的奖励。'],
    ['个人信息', '您留下的电话和微信只用于本项目的联系与结算，可随时致电要求删除。'],
    ['退出', '您可以随时退出，已成交的推荐仍按约定结算。'],
  ].map(([title, text], index) => `<h4>${index + 1}. ${title}</h4><p>${text}</p>`),
].join('')

function register(ask: Ask) {
  // An unknown or missing `hid` is allowed: the page then speaks for Norvale as a whole, links
  // with `hid=0` and has no advertisement of a project.
  const project = city.projects.get(ask.number('hid'))
  const name = project?.name ?? 'Norvale'
  // The channel is free text, so it is encoded; an & in it would otherwise start a new field of
  // the address.
  const address = `/pagesF/qmjjr/register?hid=${project?.id ?? 0}&channel=${encodeURIComponent(ask.text('channel'))}`
  const phone = project?.phone ?? '400-800-0000'
  return {
    title: '全民经纪人注册',
    agree_text: '《全民经纪人注册协议》',
    utype_group: brokerKinds.map(({ id, name, company, reward }) => ({
      name,
      value: id,
      checked: false,
      company,
      agreement_title: `${name}注册协议`,
      agreement_content: agreement(name, reward),
    })),
    tel_group: [
      { name: '中国大陆手机', field: '手机', prefix: '+86', value: '86', checked: true },
      { name: '固定电话（如 0500-3123456）', field: '固话', prefix: '+86', value: 'fixed', checked: false },
    ],
    top_slide: [
      { img: photo('banner', 1, { w: 750, h: 350, text: `推荐买房有奖 ${name}` }), url: project ? link.project(project.id) : '' },
      { img: photo('banner', 3, { w: 750, h: 350, text: '人人都是经纪人 看看谁已经加入' }), url: `/pagesF/qmjjr/list?hid=${project?.id ?? 0}` },
    ],
    tips_text: `注册遇到问题？致电 <b>${phone}</b>`,
    tips_phone: phone,
    ad_imgs: project ? [{ img: photo('facade', project.id, { w: 702, h: 360 }), url: link.project(project.id) }] : [],
    wx_popup: {
      success: '注册成功',
      img: photo('qr', 1, { text: `https://group.example/broker/${project?.id ?? 0}` }),
      phone,
      desc: '扫码添加项目经理，领取推荐资料',
    },
    share: share(address, `${name}全民经纪人`, '推荐买房有奖'),
  }
}

/**
 * An area code of three or four digits that starts with 0, a hyphen, then seven or eight digits,
 * as in 0500-3123456. The hyphen is required.
 */
const isFixed = (phone: string) => /^0\d{2,3}-\d{7,8}$/.test(phone)

/**
 * Checks the form, then looks for an earlier registration, and adds a row only if there is none.
 * The phone is what identifies a broker within a project, so the same phone may register for
 * another project.
 */
function registerSave(ask: Ask) {
  const [projectId, kind, phone, password] = [ask.number('hid'), kindOf(ask.number('utype')), ask.text('phone'), ask.text('password')]
  // The cut to 60 characters comes before the name is compared with a stored one. A longer name
  // sent twice is thus cut alike and still counts as the same.
  const [username, weixin, company] = ['username', 'weixin', 'company'].map(name => ask.text(name).slice(0, 60)) as [string, string, string]
  // A company is asked for only if the kind calls for one. For the other kinds it is stored as
  // empty, even if something was sent.
  if (!kind || !username || !weixin || (kind.company && !company)) return refused('请把资料填写完整')
  if (!isPhone(phone) && !isFixed(phone)) return refused('手机号格式有误')
  // Letters and digits only, 8 to 16 of them. The password is checked here as typed, since only
  // its sealed form is stored.
  if (!/^[a-zA-Z\d]{8,16}$/.test(password)) return refused('密码格式有误')
  const before = brokers.rows.find(row => row.projectId === projectId && row.phone === phone)
  // Whoever got no answer sends it again.
  if (before && !(before.username === username && fits(password, before.password))) return refused('这个号码已经注册过了')
  // A repeat with the right name and password gets this far, adds nothing and is answered with the
  // same success. A changed `weixin` or company in it is not taken over.
  if (!before)
    brokers.add({
      projectId,
      kindId: kind.id,
      username,
      phone,
      weixin,
      company: kind.company ? company : '',
      channel: ask.text('channel').slice(0, 60),
      password: sealed(password),
      time: Date.now(),
    })
  return done('注册成功')
}

export default script({
  read: {
    register,
    // Names and numbers are for users only.
    list(ask) {
      // Has to come before the rows are looked up, so that a request without a user ends here.
      ask.mustBeLoggedIn()
      return ask.page(
        brokers.where(
          row => row.projectId === ask.number('hid') && finds(ask.keys, [row.username, row.phone, row.weixin, row.company, kindOf(row.kindId)?.name ?? '']),
        ),
        ({ time, kindId, username, phone, weixin, company }) => ({
          create_time: second(time),
          utypename: kindOf(kindId)?.name ?? '',
          username,
          phone,
          weixin,
          company,
        }),
      )
    },
  },
  write: { registerSave },
})
