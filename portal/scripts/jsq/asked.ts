import { type Ask, Refusal } from '../../script'
import { fen, type Method } from '../../shared/loan'

/** For what no form sends: no figure is made of it. */
function refuse(message: string): never {
  throw new Refusal(message)
}

/** An amount of 万 yuan, in fen. */
export function amountOf(ask: Ask, name: string, missing = '请填写贷款金额') {
  const amount = fen(ask.number(name))
  return amount > 0 && Number.isSafeInteger(amount) ? amount : refuse(missing)
}

/** A yearly rate in percent; 0 is a loan without interest. */
export function rateOf(ask: Ask, name: string) {
  const rate = Number(ask.text(name))
  return rate >= 0 && rate <= Number.MAX_SAFE_INTEGER ? rate : refuse('请填写正确的利率')
}

/** A loan's term in years. */
export function yearsOf(ask: Ask, name: string, most = 30) {
  const years = ask.number(name)
  return Number.isInteger(years) && years >= 5 && years <= most ? years : refuse(`贷款年限需在5至${most}年之间`)
}

export const methodOf = (ask: Ask, name: string): Method => ask.text(name) === 'debj' ? 'debj' : 'debx'

/** A month such as "2026-09", counted through from the year 0. */
export function monthOf(ask: Ask, name: string, missing: string) {
  const [, year, month] = /^(\d{4})-(0[1-9]|1[0-2])$/.exec(ask.text(name)) ?? refuse(missing)
  return Number(year) * 12 + Number(month) - 1
}

export function thisMonth() {
  const now = new Date()
  return now.getFullYear() * 12 + now.getMonth()
}

/** A month as forms hold it, and as people say it. */
export const monthValue = (count: number) => `${Math.floor(count / 12)}-${String(count % 12 + 1).padStart(2, '0')}`
export const monthText = (count: number) => `${Math.floor(count / 12)}年${count % 12 + 1}月`
