import { city } from '../../city'
import { keepLead } from '../../shared/lead'
import { addOnce } from '../../shared/sentBefore'
import { done, type Ask } from '../../script'

/** Opinions of the client, and reports of films and rooms, which also come from people without a number. */
export function saveFeedBack(ask: Ask) {
  const text = ['content', 'other', 'photos'].map(field => ask.text(field)).filter(Boolean).join('\n')
  const lead = { about: 'feedback' as const, objectId: 0, phone: ask.text('phone'), text }
  if (lead.phone) keepLead(ask, lead)
  else addOnce(ask, city.leads, { ...lead, kind: 'saveFeedBack', userId: ask.number('uid'), name: '', time: Date.now() })
  return done('提交成功，感谢您的反馈')
}
