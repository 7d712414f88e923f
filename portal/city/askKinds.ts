import { projects } from './projects'
import type { Question } from './talk'

/** What questions are about. Those who ask choose one of the smaller kinds. */
export const askKinds = [
  { id: 1, name: '新房', kinds: [{ id: 1, name: '买房' }, { id: 2, name: '户型' }, { id: 3, name: '楼盘' }] },
  { id: 2, name: '二手房', kinds: [{ id: 6, name: '过户' }, { id: 7, name: '房源' }, { id: 8, name: '小区' }] },
  { id: 3, name: '租房', kinds: [{ id: 10, name: '整租' }, { id: 11, name: '合租' }] },
  { id: 4, name: '装修', kinds: [{ id: 13, name: '预算' }, { id: 14, name: '设计' }, { id: 15, name: '施工' }] },
  { id: 5, name: '政策法规', kinds: [{ id: 17, name: '贷款' }, { id: 18, name: '税费' }, { id: 19, name: '落户' }] },
]

const byWords: [RegExp, number][] = [[/过户/, 6], [/公积金|商贷/, 17], [/装修/, 13], [/租/, 10], [/㎡|户型/, 2]]

/** The kind of a question; 0 for the few that nobody has sorted. */
export function kindOf({ kind, saleId, projectId, text }: Question) {
  // Forms begin with the kinds of new homes, also for an estate at second hand.
  const isUsed = saleId > 0 || (projectId > 0 && !projects.get(projectId))
  if (kind && !(isUsed && askKinds[0]?.kinds.some(({ id }) => id === kind))) return kind
  if (isUsed) return saleId ? 7 : 8
  if (projectId) return projectId % 5 ? 3 : 0
  return byWords.find(([words]) => words.test(text))?.[1] ?? 1
}

export const groupOf = (question: Question) => askKinds.find(({ kinds }) => kinds.some(({ id }) => id === kindOf(question)))?.id ?? 0
export const kindName = (question: Question) => askKinds.flatMap(({ kinds }) => kinds).find(({ id }) => id === kindOf(question))?.name ?? ''
