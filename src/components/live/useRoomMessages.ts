import type { GiftTally, Heard, RoomMessage } from './roomMessage'

const MOST_LINES = 5
const MOST_GIFTS = 3
/** In a busy room texts change at most twice a second, so that they can be read. */
const CALM = 500

export type FlyingGift = Pick<RoomMessage, 'uid' | 'nickname' | 'headimg' | 'rewardid' | 'gift'> & { key: number; top: number }

export interface RoomMessageOptions {
  /** Where gifts fly in, in px from the top. */
  gifts: [from: number, to: number]
  /** How long after a gift the tally tells of it, in ms. */
  tallyAfter: number
  /** The room takes no comments yet. */
  silent?: () => boolean
  onCount: (comments: number) => void
  onTally: (gifts: GiftTally[]) => void
  onPublic?: (message: RoomMessage) => void
}

/** What is going on in a live room, as both sides see it: comments, entries, gifts and the anchor's public message. `heard` is for `useRoomLine`. */
export function useRoomMessages({ gifts, tallyAfter, silent = () => false, onCount, onTally, onPublic }: RoomMessageOptions) {
  const { after, onceDrawn } = usePageTimers()
  const state = reactive({
    pingLun: [] as (Pick<RoomMessage, 'nickname' | 'headimg' | 'content'> & { key: number })[],
    noticein: '',
    giftList: [] as FlyingGift[],
    public_msg: '',
    publicShown: false,
  })
  let serial = 0

  let fresh: typeof state.pingLun = []
  let comments = 0
  const showComments = calmly(() => {
    state.pingLun = [...state.pingLun, ...fresh].slice(-MOST_LINES)
    fresh = []
    onceDrawn(() => onCount(comments))
  })

  /** Runs at once, and again for what has come meanwhile. */
  function calmly(show: () => void) {
    let rests = false
    let missed = false
    return function run() {
      missed = rests
      if (rests) return
      rests = true
      show()
      after(CALM, () => {
        rests = false
        if (missed) run()
      })
    }
  }

  let lastEntry = 0
  function enter({ nickname }: RoomMessage) {
    const now = Date.now()
    if (!nickname || now - lastEntry < CALM) return
    lastEntry = now
    state.noticein = nickname
    after(3000, () => (state.noticein = ''))
  }

  const [highest, lowest] = gifts
  const places = Array.from({ length: MOST_GIFTS }, (_, place) => highest + (place * (lowest - highest)) / (MOST_GIFTS - 1))

  /** A place where no other gift is, if there is one. */
  function freeTop() {
    const free = places.filter(place => state.giftList.every(({ top }) => top !== place))
    const choice = free.length ? free : places
    return choice[Math.floor(Math.random() * choice.length)] ?? highest
  }

  function give({ uid, nickname, headimg, rewardid, gift, reward }: RoomMessage) {
    after(tallyAfter, () => onTally(reward))
    // One's own gift is always seen.
    if (state.giftList.length >= MOST_GIFTS && uid !== loginUid()) return
    const key = ++serial
    state.giftList.push({ uid, nickname, headimg, rewardid, gift, key, top: freeTop() })
    after(2600, () => (state.giftList = state.giftList.filter(other => other.key !== key)))
  }

  let pending: (() => void)[] = []
  function announce(message: RoomMessage) {
    pending.forEach(stop => stop())
    const seconds = Math.trunc(Number(message.show_time)) || 0
    const then = (ms: number, run: () => void) => pending.push(after(ms, run))
    pending = []
    state.public_msg = message.content
    then(500, () => {
      state.publicShown = true
      if (seconds > 0) then(seconds * 1000, () => {
        state.publicShown = false
        then(800, () => (state.public_msg = ''))
      })
    })
    onPublic?.(message)
  }

  const heard: Heard = {
    live_danmu({ nickname, headimg, content, commentCount }) {
      if (silent()) return
      fresh = [...fresh, { nickname, headimg, content, key: ++serial }].slice(-MOST_LINES)
      comments = commentCount
      showComments()
    },
    live_noticein: enter,
    live_reward_gift: give,
    live_public_msg: announce,
  }

  return { state, heard }
}
