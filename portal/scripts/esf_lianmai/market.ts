/*
 * Runs the market where agents offer their exclusive homes to others for a share of the
 * commission. An offer is a `coSale` and each applicant a partner row whose `state` steers texts,
 * buttons and links. `lianmai_house` lists the offers, `lianmai_detail` shows one with its running
 * partners, and `worker_save` applies for it.
 */
import { city } from '../../city'
import { coSales, partners, partnersOf, type CoSale } from '../../city/coselling'
import { estateOf } from '../../city/estates'
import { floorText } from '../../city/homeFacts'
import { isExclusive } from '../../city/library'
import { companyOf } from '../../city/people'
import { AGENT } from '../../city/users'
import { homeOf } from '../../links'
import { badgeOf } from '../../rows'
import { Ask, done, refused, Refusal } from '../../script'
import { finds } from '../../shared/finds'
import { aboutSale, askedSales, saleFilter } from '../../shared/sales'
import { colleague, sheetHouse } from '../esf_dujia/row'

const route = (page: string, id: number) => `/pagesG/my/esf_lianmai_${page}?id=${id}`
export const saleOf = ({ saleId }: CoSale) => city.sales.must(saleId)
/**
 * One match is enough, because `worker_save` reuses an agent's row for a new application instead
 * of adding a second.
 */
export const partnerOf = (coSale: CoSale, userId: number) => partnersOf(coSale).find(partner => partner.userId === userId)
/**
 * The button's text by partner state. States 1 and 2 stand in the way of another application, 3
 * and 4 allow one.
 */
const states = { 1: '合作中', 2: '待盘方确认', 3: '重新申请', 4: '再次申请' } as const

/** What stands below a home: what the agent who asks can do about it. */
function bar(coSale: CoSale, userId: number) {
  const running = partnersOf(coSale).filter(({ state }) => state === 1).length
  // The owner's case comes first, since an owner has no partner row and would otherwise be invited
  // to apply. It links by the sale's id, the agreement below by the partner's and the detail page
  // by the offer's.
  if (coSale.userId === userId) return { text: running ? `${running}位客方合作中` : '还没有客方合作', btn: '修改', url: route('apply', coSale.saleId) }
  const own = partnerOf(coSale, userId)
  return own?.state === 1
    ? { text: '您正在合作这套房源', btn: '查看协议', url: route('ht', own.id) }
    : { text: running ? `${running}位客方合作中` : '成交即得佣金', btn: own ? states[own.state] : '申请合作', url: route('detail', coSale.id) }
}

/**
 * The second tab lists own homes, so it is cut off for any group but AGENT.
 */
export const lianmai_base = (ask: Ask) => ({ data: {
  ...saleFilter(),
  topTabs: [{ name: '全部联卖', value: 0, checked: true }, { name: '我的房源', value: 1, checked: false }].slice(0, ask.user?.group === AGENT ? 2 : 1),
} })

export function lianmai_house(ask: Ask) {
  const { id: userId } = colleague(ask)
  // Finds a home's offer by sale id without a search per row. The keywords are emptied for
  // `askedSales` and matched afterwards instead, because here they may also name the home's agent,
  // which a search by home alone could miss.
  const offers = new Map(coSales.rows.map(coSale => [coSale.saleId, coSale]))
  // Among their own, agents also see what they could offer.
  const found = askedSales(new Ask({ ...ask.fields, keys: '' }, ask.origin)).filter(
    sale =>
      isExclusive(sale)
      && (ask.number('tab') === 1 ? sale.userId === userId : offers.has(sale.id))
      && finds(ask.keys, [...aboutSale(sale), city.users.must(sale.userId).nickname]),
  )
  return { data: ask.page(found, sale => {
    const coSale = offers.get(sale.id)
    // The blanks come after the spread to clear the decoration and floor that `sheetHouse` fills
    // in.
    const row = { ...sheetHouse(sale), tags: sale.urgent ? '急售' : '', hdectext: '', floortext: '', pichide: false }
    // Reached on the tab of own homes only, as the other tab requires an offer. The links take the
    // sale's id because there is no offer to point to yet.
    if (!coSale) return { ...row, url: route('apply', sale.id), worker: { text: '还没有开放联卖', btn: '申请联卖', url: route('apply', sale.id) } }
    return { ...row, url: route('detail', coSale.id), howner_expenses: coSale.ownShare, worker_expenses: coSale.otherShare, worker: bar(coSale, userId) }
  }) }
}

const person = (userId: number) => {
  const user = city.users.must(userId)
  return { url: homeOf(user), headimg: user.headimg, rzimg: badgeOf(user), username: user.nickname, company_name: companyOf(userId), phone: user.phone }
}

const agreement = [
  '盘方保证房源为业主书面授权的独家房源，信息真实，并及时告知价格和状态的变化。', '客方带看前须向盘方预约，不得绕过盘方直接与业主议价或签约。',
  '成交后三个工作日内，双方按页面所示比例分配佣金；税费各自承担。', '任一方可在没有意向客户时提前三天通知对方结束合作。',
].map((text, index) => `<p>${index + 1}、${text}</p>`).join('')

export function lianmai_detail(ask: Ask) {
  const { id: userId } = colleague(ask)
  const coSale = coSales.get(ask.number('id'))
  if (!coSale) return refused('该房源已结束联卖')
  const sale = saleOf(coSale)
  // Without a partner row the state below is 0 and the button invites to apply. The link to the
  // home names the asking agent once the partnership runs, and the owner until then.
  const own = partnerOf(coSale, userId)
  return {
    ...done(''),
    data: {
      info: {
        ...person(coSale.userId),
        howner_expenses: coSale.ownShare,
        thumb: sale.thumb,
        units: sale.layout,
        cell: estateOf(sale).name,
        price: sale.price || '面议',
        mprice: sale.price ? `${sale.unitPrice}元/㎡` : '',
        hdec: sale.decoration,
        area: sale.area,
        hface: sale.facing,
        floor_desc: floorText(sale),
        morebtn: '查看更多房源信息',
        moreurl: `/pagesG/my/esf_detail?id=${sale.id}&lm_uid=${own?.state === 1 ? userId : coSale.userId}`,
        apply_show: coSale.userId !== userId,
        worker_status: own?.state ?? 0,
        worker_text: own ? states[own.state] : '申请合作',
        agreement,
      },
      workers: partnersOf(coSale)
        .filter(({ state }) => state === 1)
        .map(partner => ({ ...person(partner.userId), expenses: coSale.otherShare })),
    },
  }
}

export function worker_save(ask: Ask) {
  const { id: userId } = colleague(ask)
  const coSale = coSales.get(ask.number('id'))
  // The home may have stopped being exclusive after it was offered, so that is checked again with
  // each application.
  if (!coSale || !isExclusive(saleOf(coSale))) throw new Refusal('该房源已结束联卖')
  if (coSale.userId === userId) return refused('不能申请合作自己的房源')
  const own = partnerOf(coSale, userId)
  // A running or waiting application blocks another; from state 3 on, the agent may apply again.
  if (own && own.state < 3) return refused(own.state === 1 ? '您已经在合作这套房源了' : '申请已提交，请等待盘方确认')
  // The old row goes back to waiting. Its signatures are emptied, or they would count for the new
  // agreement before anybody had signed it.
  if (own) Object.assign(own, { state: 2, time: Date.now(), ended: 0, signs: { owner: '', partner: '' } })
  else partners.add({ coSaleId: coSale.id, userId, state: 2, time: Date.now(), ended: 0, signs: { owner: '', partner: '' } })
  return done('申请已提交，盘方确认后即可开始合作')
}
