import { city } from '../../city'
import { minute } from '../../city/time'
import type { Ask } from '../../script'

/** Every change of a user's points, the latest first. */
export const jifen_list = (ask: Ask) => ({
  jifenTotal: ask.user?.points ?? 0,
  ...ask.page(
    city.points.where(({ userId }) => userId === ask.user?.id),
    ({ time, text, account }) => ({ time: minute(time), remark: text, typefix: account < 0 ? '-' : '+', account: Math.abs(account) }),
  ),
})
