import { commonSupport, type LikeType } from '@/common/collect'
import { fill, oneMore, tally, type Tally } from '@/common/fill'
import { tellOutcome } from '@/common/messages'
import { usePageTimers } from './usePageTimers'

/** Gives the function that likes a row: it counts at once, and a moment later as the portal counts. */
export function useLike() {
  const { after } = usePageTimers()

  return async function like(kind: LikeType, row: { id: number; supportCount: Tally }) {
    const reply = await commonSupport(kind, row.id)
    if (!tellOutcome(reply, { success: '' })) return
    row.supportCount = oneMore(row.supportCount)
    if (reply.support) after(1500, () => (row.supportCount = fill(tally, reply.support)))
  }
}
