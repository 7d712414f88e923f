/*
 * Ranks homes for sale under several headings, each with its own test, order and wording. base
 * sends the headings as a menu together with a small filter; list takes one heading by its key,
 * applies it to the homes asked for, and returns the first 50. Both read the rankings table, so a
 * new entry there appears in the menu and works in the list without further code.
 */
import { city } from '../city'
import { estateOf } from '../city/estates'
import type { Sale } from '../city/listings'
import { byHits } from '../city/table'
import { share } from '../links'
import { photo } from '../photo'
import { collectableSale, saving } from '../rows'
import { own, script, type Ask } from '../script'
import { askedSales, smallSaleFilter } from '../shared/sales'

interface Ranking {
  name: string
  title: string
  desc: string
  fits: (sale: Sale) => boolean
  order: (a: Sale, b: Sale) => number
  /** What is told of a home's price, and of the home. */
  price?: (sale: Sale) => string
  /**
   * Left out where a ranking has nothing to tell; list then sends an empty text.
   */
  remark?: (sale: Sale) => string
}

const rankings: Record<string, Ranking> = {
  hot: { name: '热门榜', title: '大家都在看', desc: '被看得最多的二手房', fits: () => true, order: byHits, remark: ({ hits }) => `${hits}次浏览` },
  // The client's own menu leads here by this name.
  jjjs: {
    name: '捡漏榜',
    title: '比小区均价低',
    desc: '同小区里单价最划算的房子',
    // A home must be more than 2 percent below its estate's average; one with a saving of exactly
    // 2 stays out.
    fits: sale => saving(sale) > 2,
    // The largest saving comes first: 12 before 5, since 5 - 12 is negative when b saves 5.
    order: (a, b) => saving(b) - saving(a),
    price: sale => `比小区均价低${saving(sale)}%`,
  },
  urgent: { name: '急售榜', title: '业主急着卖', desc: '可以谈，可以快', fits: ({ urgent }) => urgent, order: byHits, price: () => '急售，价格可谈' },
  school: {
    name: '学区榜',
    title: '走路就能上学',
    desc: '好学校旁边的二手房，学区以当年公布为准',
    fits: ({ tags }) => tags.includes('近学校'),
    order: byHits,
    // Names the first school found for the estate. The tag alone lets a home in, so the general
    // word 学校 stands in when no school is found.
    remark: sale => `靠近${city.schools.some(estateOf(sale).schoolIds)[0]?.name ?? '学校'}`,
  },
  large: { name: '改善榜', title: '四室以上的大房子', desc: '', fits: ({ rooms }) => rooms > 3, order: (a, b) => b.area - a.area },
}

/**
 * The entries keep the order of the table, so its first ranking is the one checked, and a
 * reordering also moves the pictures.
 */
const base = () => ({
  title: '二手房榜单',
  topImg: photo('aerial', 1, { w: 750, h: 420 }),
  rankItem: Object.entries(rankings).map(([value, { name, title, desc }], index) => ({
    name, value, title, desc,
    checked: index === 0,
    topimg: photo('aerial', index + 1, { w: 750, h: 420 }),
    share: share(`/pagesC/index/esf_rank?type=${value}`, `Norvale二手房${name}`, desc || title),
  })),
  ...smallSaleFilter(),
})

function list(ask: Ask) {
  // A missing or unknown type falls back to the hot ranking, so the list has a test and an order
  // in any case.
  const { fits, order, price, remark } = own(rankings, ask.text('type')) ?? rankings.hot!
  // The filter makes a new array, so sorting it leaves the result of askedSales as it was.
  return ask.page(askedSales(ask).filter(fits).sort(order).slice(0, 50), (sale, index) => ({
    ...collectableSale(sale, ask),
    num: index + 1,
    price_desc: price?.(sale) ?? '',
    desc: remark?.(sale) ?? '',
  }))
}

export default script({ read: { base, list } })
