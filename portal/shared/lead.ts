import { city } from '../city'
import type { Lead } from '../city/activity'
import { Refusal, type Ask } from '../script'

export const isPhone = (text: string) => /^1[1-9]\d{9}$/.test(text)

/** Keeps what somebody signed up for, ordered or reported; without a proper phone number it is refused. */
export function keepLead(ask: Ask, lead: Pick<Lead, 'about' | 'objectId' | 'phone'> & Partial<Lead>) {
  if (!isPhone(lead.phone)) throw new Refusal('手机号格式有误')
  return city.leads.add({
    kind: ask.text('act'),
    userId: ask.number('uid'),
    name: ask.text('username'),
    text: '',
    time: Date.now(),
    ...lead,
  })
}
