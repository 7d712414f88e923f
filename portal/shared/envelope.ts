import { city } from '../city'
import { claimedToday } from '../city/activity'
import { credit } from '../city/assets'
import { photo } from '../photo'
import { done, refused, type Ask } from '../script'
import { madeBy, sentBefore } from './sentBefore'

/** Claims a red envelope, as `/indexs.php` (home) and `/news.php` (pages with content) both take it. */
export function getInterEnve(ask: Ask) {
  const { id: userId } = ask.member
  const occasion = `${ask.text('objtype')} ${ask.text('objval')}`
  const before = claimedToday(userId, occasion)
  // Whoever got no answer claims it again; after midnight there is another one.
  if (before && !sentBefore(ask, [before])) return refused('今天已经领过啦，明天再来吧')
  if (before) return done('领取成功', { enveid: before.id })
  const money = (30 + city.envelopes.rows.length * 37 % 270) / 100
  credit(userId, money, '领取红包', { label: '红包' })
  return done('领取成功', { enveid: madeBy(ask, city.envelopes.add({ userId, occasion, money, time: Date.now() })).id })
}

const pocket = (openhead: string, opentit: string, opendesc: string) =>
  ({ openhead, opentit, opendesc, openbg: photo('popup', 'back', { w: 600, h: 800 }), openbot: photo('popup', 'pocket', { w: 600, h: 400 }) })

/** The red envelope that opens after somebody has written something. */
export const thanks = (...words: Parameters<typeof pocket>) => ({ open: true, ...pocket(...words) })

/** The one that waits at a page's edge; `fixtext` tells what brings it. */
export const envelope = (fixtext: string, ...words: Parameters<typeof pocket>) =>
  ({ fixtext, fixico: photo('popup', 1, { text: '领红包' }), ...pocket(...words), openurl: '' })
