/** What somebody can do about a drive: ask friends, start one of their own, help with it, or look for another gift. */
export interface DriveAction {
  does: 'tell' | 'mark' | 'count' | 'list' | 'ask' | 'get' | 'help'
  says: string
}

const action = (does: DriveAction['does'], says = ''): DriveAction => ({ does, says })

const expired = action('tell', '该助力已过期')
const won = action('mark', '该礼品已砍到免费拿')
const gone = action('list', '该礼品已被抢完了,去看看别的礼品吧')
const others = action('list', '免费拿其它礼品 ->')
const moreOthers = action('list', '继续免费拿其它礼品 ->')
const get = action('get', '我也要免费拿')
const askOn = action('ask', '分享给好友继续助力')
const time = action('count')

/** The actions on a gift's own page, and on the page of a drive that somebody has `shared`; `useDrive` has the words for how it stands. */
export function driveActions(shared: boolean, { kanjia, user, kucun }: { kanjia: string; user: string; kucun: string }): DriveAction[] {
  const mine = user === 'isme'
  const own = kucun === 'have' ? [get] : []
  const ownOrGone = kucun === 'over' ? [gone] : own
  if (shared) {
    if (kanjia === 'kcover' || kanjia === 'expire') return [expired, ...(mine ? [action('list', '免费拿其它礼品')] : ownOrGone)]
    if (kanjia === 'success') return [won, ...(mine ? [moreOthers] : ownOrGone)]
    if (kanjia === 'have') return mine ? [askOn, time, others] : [action('help', '帮砍一刀'), time, ...own]
    return []
  }
  if (kanjia === 'kcover') return [gone]
  if (kanjia === 'expire') return [expired, others]
  if (kanjia === 'success') return [won, moreOthers]
  if (kanjia === 'have') return mine ? [askOn, time] : []
  return kucun === 'have' ? [action('ask', '找好友帮我助力')] : kucun === 'over' ? [gone] : []
}
