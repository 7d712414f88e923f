import { randomInt } from 'node:crypto'
import { MINUTE } from '../city/time'

const TEN_MINUTES = 10 * MINUTE

/** SMS codes that were sent, newest first; the trial page shows them in place of a phone. */
export const sent: { phone: string; kind: string; code: string; time: number }[] = []

export function sendCode(phone: string, kind: string) {
  sent.unshift({ phone, kind, code: String(randomInt(100000, 1000000)), time: Date.now() })
  sent.splice(20)
}

/** Whether the number's last code of this kind is this one; a code serves once. */
export function checkCode(phone: string, kind: string, code: string): boolean {
  const last = sent.findIndex(one => one.phone === phone && one.kind === kind)
  const found = sent[last]
  if (!found || found.code !== code || Date.now() - found.time > TEN_MINUTES) return false
  sent.splice(last, 1)
  return true
}

const proven = new Map<string, number>()

/** A number or an account that its service has just told of; nobody else may log in by naming one. */
export const prove = (identity: string) => proven.set(identity, Date.now())
export const isProven = (identity: string) => Date.now() - (proven.get(identity) ?? 0) < TEN_MINUTES
