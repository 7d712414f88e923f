import { earnedToday } from '../city/activity'
import type { Ask } from '../script'

/** The points for doing something, once a day; the client asks for them by `type` and `obj`. It isn't open to who has had them, or is logged out. */
export const task = (userId: number, type: string, obj: string, text: string, account: number) =>
  ({ open: userId > 0 && !earnedToday(userId, `${type} ${obj}`), text, account, set: { type, obj, text } })

/** The same for something that has just been written. */
export function award({ member }: Ask, ...what: [type: string, obj: string, text: string, account: number]) {
  const jifenTask = task(member.id, ...what)
  return jifenTask.open ? { jifenTask } : {}
}
