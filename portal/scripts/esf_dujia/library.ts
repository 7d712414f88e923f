/*
 * Answers what the library of exclusive homes asks for: its filters and totals, suggestions for
 * the day, and the homes under a tab. Searches start from `inLibrary`, which applies the request's
 * filters and drops homes that are over, while an agent's own and kept homes are collected without
 * that limit. The views that `set_views` records feed back into the counts and the list of unseen
 * homes. Because that list shrinks while somebody reads it, `library` remembers it between pages
 * in `unseen`.
 */
import { city } from '../../city'
import { estateOf } from '../../city/estates'
import { attentions, isExclusive, isOver, kept, keptTimes, seen, sharedTimes, type Attention } from '../../city/library'
import { salesBy, type Sale } from '../../city/listings'
import { ago, daysAgo, isToday } from '../../city/time'
import { saving } from '../../rows'
import { Ask, done } from '../../script'
import { cutOf } from '../../city/priceChanges'
import { RESIDENT } from '../../city/users'
import { askedSales, saleFilter } from '../../shared/sales'
import { dujiaItem } from './row'
import { libraryOf } from './sharing'
import { finds } from '../../shared/finds'

/**
 * Values run from 1 in this order, and `house` decides by these numbers, so moving a name would
 * change which list its tab opens.
 */
const tabs = ['独家房源', '我的独家', '我的收藏夹', '分享记录'].map((name, index) => ({ name, value: index + 1, checked: index === 0 }))

/**
 * `dujiaItem` uses the same thirty days to decide whether a row shows its cut, so the two have to
 * change together.
 */
const isCheaper = (sale: Sale) => cutOf(sale).time > daysAgo(30)
/** Below the estate's average, and with more to see than photos. */
const isGood = (sale: Sale) => saving(sale) > 2 && (sale.has.vr || sale.has.video)
/**
 * These two values have names because they are used outside the table: `library` treats UNSEEN
 * apart, and `propose` sends GOOD along with its good homes.
 */
const UNSEEN = 3
const GOOD = 4

/** What the day's overview counts. */
const categories: { name: string; value: number; fits: (sale: Sale, uid: number) => boolean }[] = [
  { name: '今日更新', value: 1, fits: ({ refreshed }) => isToday(refreshed) },
  { name: '最近降价', value: 2, fits: isCheaper },
  { name: '还没看过', value: UNSEEN, fits: ({ id, userId }, uid) => userId !== uid && !seen.has(uid, 'sale', id) },
  { name: '优选好房', value: GOOD, fits: isGood },
]

/**
 * An Ask without fields, as in `base`, stands for the library with no filter asked for.
 */
const inLibrary = (ask: Ask) => askedSales(ask).filter(sale => isExclusive(sale) && !isOver(sale))
/**
 * Totals are counted over the homes handed in, before a category is chosen, so they stay the same
 * whichever is checked. A home may fit several categories, so the totals needn't add up. The
 * default 0 checks none, as values start at 1.
 */
const midTabs = (sales: Sale[], uid: number, chosen = 0) =>
  categories.map(({ name, value, fits }) => ({ name, value, checked: value === chosen, total: sales.filter(sale => fits(sale, uid)).length }))

/**
 * Homes that are over stay in, because their agent can still renew them from this list.
 */
export const ownExclusives = (userId: number) => salesBy(userId).filter(isExclusive)
/**
 * A kept home that is no longer exclusive drops out of the list, but the record of keeping it
 * stays.
 */
const keptBy = (userId: number) => city.sales.some(kept.where(one => one.userId === userId).map(({ saleId }) => saleId)).filter(isExclusive)

function base(ask: Ask) {
  const uid = ask.number('uid')
  const { distList, priceList, unitsList, areaList, faceList, ageList, floorList, floorLiftList, zxList, proList, hotList, orderList } = saleFilter()
  // The library's total comes from an empty Ask, so the request's filters don't lower it. Without
  // a user the group falls back to RESIDENT, and spreading undefined adds no share texts.
  return {
    user_group: ask.user?.group ?? RESIDENT,
    total_msg: `全城共享独家房源${inLibrary(new Ask({})).length}套，收藏后即可转发`,
    my_dujia_total: ownExclusives(uid).length,
    ...ask.user && libraryOf(ask.user),
    topTabs: tabs,
    distList, priceList, unitsList, areaList, faceList, ageList, floorList, floorLiftList, zxList, proList, hotList, orderList,
  }
}

/** The homes that somebody follows by one attention. */
const followedBy = ({ type, value, filter }: Attention) =>
  inLibrary(
    new Ask(
      type === 'district'
        ? { dist: String(value) }
        : type === 'house'
          ? { hid: String(value) }
          : { dist: filter.district ?? '', price: filter.price ?? '', units: filter.units ?? '' },
    ),
  )

function propose(ask: Ask) {
  const uid = ask.number('uid')
  const sales = inLibrary(ask)
  const own = attentions.where(({ userId }) => userId === uid)
  // Each attention gets a count of its homes that are neither the agent's own nor seen. The first
  // with a count above 0 becomes the news, and the others wait until its homes have been seen.
  const news = own
    .map(one => ({ ...one, count: followedBy(one).filter(({ id, userId }) => userId !== uid && !seen.has(uid, 'sale', id)).length }))
    .find(({ count }) => count > 0)
  // One estate stands here for each home looked at, so repeats show interest: with estates A, B,
  // B, the search below passes over A, found once, and offers B, unless B is followed already.
  const looked = city.sales.some(city.visits.by(uid, 'usedhouse')).map(estateOf)
  const often = looked.find(
    estate => looked.filter(({ id }) => id === estate.id).length > 1 && !own.some(({ type, value }) => type === 'house' && value === estate.id),
  )
  return {
    midTit: '今日速览',
    midTabs: midTabs(sales, uid),
    userAttentionNoView: news
      ? { show: true, count: news.count, name: news.name, type: news.type, value: news.type === 'filter' ? news.filter : news.value }
      : {},
    // One question at a time.
    oftenViewGuide: often && !news ? { show: true, type: 'house', name: often.name, value: often.id } : {},
    haveAttentions: own.map(({ name }) => name).join('、'),
    latestViews: kept.rows.slice(0, 8).flatMap(({ userId, saleId, time }) => {
      // The sale may be gone since it was kept. Its line is then left out and not replaced, so
      // fewer than eight can come back.
      const [sale] = city.sales.some([saleId])
      return sale ? `${city.users.must(userId).nickname.slice(0, 1)}经理${ago(time)}收藏了${estateOf(sale).name}${sale.layout}` : []
    }),
    threeGoodHouse: sales
      .filter(sale => isGood(sale) && sale.userId !== uid)
      .slice(0, 2)
      .map(sale => dujiaItem(sale, uid)),
    threeGoodHouseVal: GOOD,
  }
}

/**
 * Names follow the order of the options, not of the request, so choosing 2 and 1 gives the same
 * name as 1 and 2. An option with value 0 gets no name.
 */
const named = (options: { name: string; value: number }[], values: number[]) =>
  options.filter(({ value }) => value && values.includes(value)).map(({ name }) => name)

/** The offer to follow what is filtered by, unless somebody does. */
function filterOffer(ask: Ask) {
  const { distList, priceList, unitsList } = saleFilter()
  const filter = { district: ask.text('dist'), price: ask.text('price'), units: ask.text('units') }
  const name = [...named(distList, ask.numbers('dist')), ...named(priceList, ask.numbers('price')), ...named(unitsList, ask.numbers('units'))].join(' ')
  // The joined name is what identifies a followed filter, which is why `named` has to give it in a
  // fixed order.
  const known = attentions.rows.some(one => one.userId === ask.number('uid') && one.name === name)
  return name && !known ? { filter_attention_name: name, filter_attention_vals: filter } : {}
}

/** What would find something, for whoever has found nothing. */
function recommendations() {
  const all = inLibrary(new Ask({}))
  const { distList, priceList, unitsList } = saleFilter()
  // Runs one search per option with that filter alone, drops options that find nothing and gives
  // the five largest.
  const group = (name: string, type: string, field: string, options: { name: string; value: number }[]) => ({
    name,
    checked: type === 'district',
    data: options.filter(({ value }) => value).map(({ name, value }) => ({ type, name, value, total: inLibrary(new Ask({ [field]: String(value) })).length }))
      .filter(({ total }) => total).sort((a, b) => b.total - a.total).slice(0, 5),
  })
  // The Set removes repeats by identity, so it relies on `estateOf` giving the same object for
  // homes of one estate.
  const estates = [...new Set(all.map(estateOf))].map(({ id, name }) => ({ name, value: id }))
  return [
    group('区域', 'district', 'dist', distList),
    group('总价', 'price', 'price', priceList),
    group('户型', 'units', 'units', unitsList),
    group('小区', 'house', 'hid', estates),
  ]
}

/** What each agent hadn't seen when the list of it began: its further pages still have what was looked at since. */
const unseen = new Map<number, Sale[]>()

function library(ask: Ask) {
  const uid = ask.number('uid')
  const featured = ask.numbers('ids')
  const all = inLibrary(ask)
  const category = categories.find(({ value }) => value === ask.number('mid'))
  // Later pages of the unseen list go on from the remembered one. If ten homes of page 1 were seen
  // meanwhile, a fresh search would move the rest up by ten and page 2 would skip as many. The
  // remembered list has the filters of its first page. With nothing remembered, the search below
  // runs afresh.
  const begun = category?.value === UNSEEN && ask.number('p') > 1 && unseen.get(uid)
  const found = begun || (category ? all.filter(sale => category.fits(sale, uid)) : all)
  // Page 1 replaces the agent's earlier list here, while a further page puts the same one back.
  if (category?.value === UNSEEN) unseen.set(uid, found)
  return {
    ...ask.page(found.filter(({ id }) => !featured.includes(id)), sale => dujiaItem(sale, uid)),
    // The featured ones are found as well.
    total_num: found.length,
    mid_tabs: midTabs(all, uid, category?.value),
    ...found.length ? filterOffer(ask) : { recommend_search: recommendations() },
  }
}

/** How far an agent's own homes have come in the library. */
function reach(own: Sale[]) {
  // A home counts as passed on once somebody has kept it. With 2 of 3 homes kept the share is 67
  // percent, and without homes it is 0, since 0 / 0 would give NaN.
  const passedOn = own.filter(sale => keptTimes(sale) > 0).length
  return {
    mydujia_total: own.length,
    mydujia_hasexposed: passedOn,
    mydujia_exposedpercent: own.length ? Math.round(passedOn / own.length * 100) : 0,
    mydujia_share_total: own.reduce((sum, sale) => sum + sharedTimes(sale), 0),
    mydujia_hascollect_total: passedOn,
    mydujia_hasview_total: own.filter(({ hits }) => hits > 0).length,
  }
}

function house(ask: Ask) {
  const uid = ask.number('uid')
  const tab = ask.number('tab', 1)
  if (tab === 1) return library(ask)
  const found = (sale: Sale) => finds(ask.keys, [sale.title, estateOf(sale).name])
  if (tab === 2) {
    const own = ownExclusives(uid)
    // The keywords narrow the rows only: `reach` gets all own homes, so its figures hold still
    // during a search.
    return { ...ask.page(own.filter(found), sale => dujiaItem(sale, uid, true)), ...reach(own) }
  }
  const own = keptBy(uid)
  // Counted before keywords and `down_price` apply, so the trend line tells the full number even
  // when the list shows something else.
  const cheaper = own.filter(isCheaper)
  return {
    ...ask.page((ask.number('down_price') ? cheaper : own).filter(found), sale => dujiaItem(sale, uid)),
    collect_house_trends: { start: '你收藏的', total: cheaper.length, middle: '', text: '套房源最近降价了', url: '' },
  }
}

function set_views(ask: Ask) {
  // Ids of homes that are gone or no longer exclusive are passed over, and without a user nothing
  // is recorded.
  if (ask.user) city.sales.some(ask.numbers('ids')).filter(isExclusive).forEach(({ id }) => seen.set(ask.number('uid'), 'sale', id))
  return done()
}

export const read = { base, propose, house }
export const write = { set_views }
