/** A price range that the user types in place of the ready-made prices. */
export interface PriceRange {
  /** What the two fields say while they are empty, and the most characters that they take. */
  hints: [min: string, max: string]
  length: number
  /** What is told while an end is missing. */
  missing: [min: string, max: string]
  /** What is looked at next, in this order. */
  checks: Check[]
  /** Follows the range on the bar. */
  unit: string
  /** With a range typed, the ready-made prices show their first option, or none. */
  keepFirst: boolean
}

interface Check {
  fails: (min: number, max: number) => boolean
  text: string
}

/** An end that is no number is in no order. */
const order = (text: string): Check => ({ fails: (min, max) => !(max >= min), text })
const atMost = (most: number, text: string): Check => ({ fails: (_, max) => max > most, text })
const within = (from: number, to: number, text: string): Check => ({ fails: (...ends) => ends.some(end => end < from || end > to), text })

const wrongPrices = order('请输入正确的价格区间')

/** Total prices of homes at second hand. */
const esfList: PriceRange = {
  hints: ['最低总价/单位万元', '最高总价/单位万元'],
  length: 10,
  missing: ['请输入最低总价', '请输入最高总价'],
  checks: [within(1, 2000, '总价单位为万元'), order('请输入正确的总价区间')],
  unit: '万',
  keepFirst: true,
}

/** The typed price ranges, by the pages that have them. */
export const priceRanges = {
  houseUnit: {
    hints: ['最小(元)', '最大(元)'],
    length: 5,
    missing: ['请输入最小单价(元)', '请输入最大单价(元)'],
    checks: [wrongPrices, atMost(30000, '单价不能超过3万元')],
    unit: '元',
    keepFirst: true,
  },
  houseTotal: {
    hints: ['最小(万元)', '最大(万元)'],
    length: 5,
    missing: ['请输入最小总价(万元)', '请输入最大总价(万元)'],
    checks: [wrongPrices, atMost(800, '总价不能超过800万')],
    unit: '万',
    keepFirst: true,
  },
  houseMap: {
    hints: ['最低/元', '最高/元'],
    length: 10,
    missing: ['请输入最低单价', '请输入最高单价'],
    checks: [atMost(30000, '单价不能超过3万元'), wrongPrices],
    unit: '元',
    keepFirst: true,
  },
  /** `esf_home`, `esf_index` and `esf_lianmai_house`. */
  esfList,
  esfMap: { ...esfList, hints: ['最低/万元', '最高/万元'] },
  esfVideos: { ...esfList, keepFirst: false },
  esfDujia: {
    ...esfList,
    missing: ['请输入最低总价!', '请输入最高总价!'],
    checks: [within(1, 2000, '总价单位为万元!'), order('请输入正确的总价区间!')],
  },
  /** `esf_rank` and `esf_special`. */
  esfRank: {
    hints: ['最低', '最高'],
    length: 6,
    missing: ['请输入最低价格', '请输入最高价格'],
    checks: [within(1, 2000, '价格单位为万元'), wrongPrices],
    unit: '万',
    keepFirst: false,
  },
  esfHouse: {
    hints: ['最低均价/元', '最高均价/元'],
    length: 10,
    missing: ['请输入最低均价', '请输入最高均价'],
    checks: [within(1000, 30000, '均价范围为1000-30000元'), order('请输入正确的均价区间')],
    unit: '元',
    keepFirst: false,
  },
} satisfies Record<string, PriceRange>

/** An end counts as a whole number; it may have digits and one point. */
const wholeOf = (text: string) => (/^\s*\d+(\.\d*)?\s*$/.test(text) ? parseInt(text, 10) : NaN)

/** What is wrong with a typed range, or '' when it may be sent. */
export function checkPriceRange({ missing, checks }: PriceRange, min: string, max: string) {
  if (!min.trim()) return missing[0]
  if (!max.trim()) return missing[1]
  return checks.find(({ fails }) => fails(wholeOf(min), wholeOf(max)))?.text ?? ''
}

/** The range as the bar shows it. */
export const priceRangeText = ({ unit }: PriceRange, min: string, max: string) => `${min}-${max}${unit}`
