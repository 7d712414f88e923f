/*
 * Works out the taxes and fees on buying a home and supplies the choices for its form. The result
 * goes to one of two branches, new or second-hand, which check the choices and answer in the same
 * shape: price, unit price, a table of amounts, the chosen names and the rule text. Prices and
 * amounts stay in whole cents until they are written out as text, while rates are percentages. The
 * total is the sum of the whole table of amounts.
 */
import { deedRate, fees, sellerRates, taxes } from '../../city/money'
import { type Ask, Refusal } from '../../script'
import { exactWan, fen, wan, yuan } from '../../shared/loan'
import { formFrame, resultFrame } from './frame'

const homes = [{ type: 1, name: '家庭首套住房' }, { type: 2, name: '家庭第二套住房' }, { type: 3, name: '第三套及以上' }]
const lifts = [{ type: 1, name: '有电梯' }, { type: 2, name: '无电梯' }]
/**
 * `years` is the lower end of the bracket, and it is what the seller's rates are looked up with.
 */
const terms = [
  { type: 1, name: `不满${taxes.addedYears}年`, years: 0 },
  { type: 2, name: `满${taxes.addedYears}年不满${taxes.incomeYears}年`, years: taxes.addedYears },
  { type: 3, name: `满${taxes.incomeYears}年`, years: taxes.incomeYears },
]
const assessments = [{ type: 1, name: `总价的${taxes.income}%` }, { type: 2, name: `差额的${taxes.gain}%` }]
const yesOrNo = [{ type: 1, name: '是' }, { type: 2, name: '否' }]

export const sfjsq_home = () => ({ ...formFrame('sfjsq'), gfxzList: homes, ywdtList: lifts, fcnxList: terms, gsjzfsList: assessments })

/**
 * Finds the row that the request names by its `type`. It throws instead of returning nothing, so
 * callers can use the row without a check.
 */
function chosen<Row extends { type: number }>(ask: Ask, name: string, rows: Row[], what: string) {
  const row = rows.find(({ type }) => type === ask.number(name))
  if (!row) throw new Refusal(`请选择${what}`)
  return row
}

/**
 * The percentage is a plain number, not a fraction: 1.5 percent of 100000000 cents is 1500000. The
 * result is rounded to a whole cent.
 */
const part = (amount: number, percent: number) => Math.round(amount * percent / 100)
const rules = (...lines: string[]) => [...lines, '以上结果仅供参考，以税务部门核定为准。'].map(text => `<p>${text}</p>`).join('')

function deedOf(price: number, area: number, home: typeof homes[number]) {
  // The types count from 1 and the rate's index from 0. The cast holds only while `homes` has the
  // types 1 to 3.
  const rate = deedRate(area, home.type - 1 as 0 | 1 | 2)
  return { qishui: part(price, rate), rule: `契税：${home.name}，${taxes.deedSize}平方米${area > taxes.deedSize ? '以上' : '以下'}，按总价的${rate}%计算。` }
}

/** A new home, bought at so much a square metre. */
function newhouse(ask: Ask, area: number) {
  const [home, lift] = [chosen(ask, 'gfxz', homes, '购房性质'), chosen(ask, 'ywdt', lifts, '有无电梯')]
  // Yuan a square metre times the area, in cents: 9000 for 100 square metres gives 90000000.
  const price = Math.round(ask.number('fwdj') * area * 100)
  const { qishui, rule } = deedOf(price, area, home)
  // The second entry is the rate with a lift, the first the one without.
  const repairs = fees.repairs[lift.type === 1 ? 1 : 0]
  return {
    price,
    fwdj: ask.number('fwdj'),
    money: { qishui, wxjj: Math.round(area * repairs * 100), dengjifei: fees.registration * 100, gongbenfei: fees.contract * 100 },
    answers: { gfxzName: home.name, ywdtName: lift.name },
    ruleContent: rules(rule, `住房专项维修基金：${lift.name}，每平方米${repairs}元。`, `权属登记费每套${fees.registration}元，合同工本费每份${fees.contract}元。`),
  }
}

/** What the seller owes on the income: by the price, or by what was gained, where that is more than nothing. */
function incomeTax(ask: Ask, price: number, rate: number, assessment: number) {
  // A rate of zero means exempt. It comes first, so the way of assessment and the old price play
  // no part then.
  if (!rate) return { grshui: 0, rule: `个人所得税：满${taxes.incomeYears}年且是卖方家庭唯一住房，免征。` }
  if (assessment === 1) return { grshui: part(price, rate), rule: `个人所得税：按总价的${rate}%计算。` }
  // Assessed by the gain. A sale at exactly the old price has no gain and owes nothing, and a loss
  // never becomes a negative tax.
  const old = fen(ask.number('fwyj'))
  return old < price
    ? { grshui: part(price - old, taxes.gain), rule: `个人所得税：按差额的${taxes.gain}%计算，差额是总价${exactWan(price)}万元减去原价${exactWan(old)}万元。` }
    : { grshui: 0, rule: '个人所得税：总价不高于原价，没有差额，不用缴纳。' }
}

/** A home at second hand, bought as a whole. */
function usedhouse(ask: Ask, area: number) {
  const [home, term] = [chosen(ask, 'gfxz', homes, '购房性质'), chosen(ask, 'fcnx', terms, '房产年限')]
  const [assessment, only] = [chosen(ask, 'gsjzfs', assessments, '个税计征方式'), chosen(ask, 'mfwyzf', yesOrNo, '卖房家庭唯一住房')]
  const price = fen(ask.number('fwzj'))
  const { added, income } = sellerRates({ held: term.years, only: only.type === 1 })
  const deed = deedOf(price, area, home)
  const { grshui, rule } = incomeTax(ask, price, income, assessment.type)
  // An area of 0 gives a unit price of 0 here instead of a division by zero, and the result then
  // shows it blank.
  return {
    price,
    fwdj: area && Math.round(price / area / 100),
    money: { qishui: deed.qishui, grshui, zengzhishui: part(price, added), dengjifei: fees.registration * 100 },
    answers: { gfxzName: home.name, fcnxName: term.name, gsjzfsName: assessment.name, mfwyzfName: only.name },
    ruleContent: rules(deed.rule, rule, added ? `增值税：持有${term.name}，按总价的${added}%计算。` : `增值税：持有满${taxes.addedYears}年，免征。`, `转移登记费：每套${fees.registration}元。`),
  }
}

export function sfjsq_result(ask: Ask) {
  // Whatever is not `usedhouse` counts as a new home.
  const type = ask.text('type') === 'usedhouse' ? 'usedhouse' : 'newhouse'
  const area = Math.max(0, ask.number('fwmj'))
  const { price, fwdj, money, answers, ruleContent } = (type === 'newhouse' ? newhouse : usedhouse)(ask, area)
  // The code picture is taken out of the frame because the answer carries it inside `info`, under
  // another name.
  const { ewm: codeimg, ...frame } = resultFrame('sfjsq', ask.origin)
  // The details stand under a key named after the type, `newhouse` or `usedhouse`. Whatever a
  // branch puts into `money` is both listed there and added to the total.
  return {
    status: 'success',
    ...frame,
    info: {
      type,
      typeName: type === 'newhouse' ? '新房' : '二手房',
      zongshuifei: yuan(Object.values(money).reduce((sum, amount) => sum + amount, 0)),
      fwzj: wan(price) || '',
      fwdj: fwdj || '',
      fwmj: area,
      codeimg,
      ruleContent,
      [type]: { ...Object.fromEntries(Object.entries(money).map(([name, amount]) => [name, yuan(amount)])), ...answers },
    },
  }
}
