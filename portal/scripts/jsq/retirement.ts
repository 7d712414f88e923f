import { type Ask, done, refused } from '../../script'
import { monthOf, monthText, monthValue, thisMonth } from './asked'
import { formFrame } from './frame'

/**
 * The official rule: whoever is born from `from` on retires a month later than at the `age` before, and another month later for
 * every `step` months of birth, up to the age `most`.
 */
const people = [
  { type: 1, name: '男职工', age: 60, from: 1965, step: 4, most: 63 },
  { type: 2, name: '女职工（原55周岁退休）', age: 55, from: 1970, step: 4, most: 58 },
  { type: 3, name: '女职工（原50周岁退休）', age: 50, from: 1975, step: 2, most: 55 },
]

const span = (months: number) => `${Math.floor(months / 12)}岁${months % 12 ? `${months % 12}个月` : ''}`

export function txnljsq_home() {
  const { banner, share, menuItem } = formFrame('txnljsq')
  return {
    banner,
    share,
    menuItem,
    startDate: '1940-01',
    endDate: monthValue(thisMonth() - 16 * 12),
    date: '1980-01',
    typeList: people.map(({ type, name }) => ({ type, name })),
  }
}

export function txnljsq_result(ask: Ask) {
  const person = people.find(({ type }) => type === ask.number('type'))
  if (!person) return refused('请选择人员类型')
  const born = monthOf(ask, 'date', '请选择出生日期')
  const { age, from, step, most } = person
  const delay = Math.min((most - age) * 12, Math.max(0, Math.floor((born - from * 12) / step) + 1))
  const retires = born + age * 12 + delay
  const left = Math.max(0, retires - thisMonth())
  return done('', {
    data: {
      ytx: Number(!left),
      jltx: [Math.floor(left / 12), left % 12],
      txnl: span(age * 12 + delay),
      ycys: `${delay}个月`,
      txsj: monthText(retires),
      share: formFrame('txnljsq').share,
    },
  })
}
