import { keepLead } from '../../shared/lead'
import { done, type Ask } from '../../script'

export function saveFeedBack(ask: Ask) {
  const text = ['content', 'other', 'photos'].map(field => ask.text(field)).filter(Boolean).join('\n')
  keepLead(ask, { about: 'feedback', objectId: 0, phone: ask.text('phone'), text })
  return done('提交成功，感谢您的反馈')
}
