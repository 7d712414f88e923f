import { city } from '../city'
import type { Lead } from '../city/activity'
import { Refusal, type Ask } from '../script'
import { addOnce } from './sentBefore'

export const isPhone = (text: string) => /^1[1-9]\d{9}$/.test(text)

/** Keeps what somebody signed up for, ordered or reported, and does what follows from it; without a proper phone number it is refused. */
export function keepLead(ask: Ask, lead: Pick<Lead, 'about' | 'objectId' | 'phone'> & Partial<Lead>, then?: (lead: Lead) => unknown) {
  if (!isPhone(lead.phone)) throw new Refusal('手机号格式有误')
  return addOnce(ask, city.leads, {
    kind: ask.text('act'),
    userId: ask.number('uid'),
    name: ask.text('username'),
    text: '',
    time: Date.now(),
    ...lead,
  }, then)
}
