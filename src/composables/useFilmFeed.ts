import { isBlocked } from '@/common/blocked'
import { showToastSuccess } from '@/common/messages'
import { isPlaying, type Playable, type Showing } from '@/components/film/films'
import { onPageHide, onPageShow, usePageOfStack } from './pageEvents'
import { usePageTimers } from './usePageTimers'
import { useReplyState } from './useReply'
import { isInView } from '@/frame/stack'
import { drawInSteps } from '@/frame/steps'

export interface FilmFeedOptions<Film> {
  /** Asks for the films after the last one that has come; at first there is none. */
  ask: (last?: Film) => Promise<Film[] | undefined>
  /** The `uid` of a film's author. Those whom the user has blocked are left out. */
  author: (film: Film) => number
  /**
   * A film has become the one on the screen; the first one of the feed has no `before`. Gives what can follow step by step once
   * the films rest, such as reports.
   */
  onEnter: (film: Film & Showing, before?: Film) => (() => void)[]
}

/** How long a swipe takes to come to rest, in ms: nothing is built, asked or reported while films move. */
const REST = 350
/** How long after a failure further films are asked for again, in ms: whoever has come to the last one can't swipe on. */
const AGAIN = 5000

/** The films of a `<video-feed :feed>`, which come as the user nears their end, and what each of them does. */
export function useFilmFeed<Film extends Playable>({ ask, author, onEnter }: FilmFeedOptions<Film>) {
  type Shown = Film & Showing
  const page = usePageOfStack()
  /** All that have come, shown or not: the portal goes on after the last one. */
  const received: Shown[] = []
  const films = shallowRef<Shown[]>([])
  /** Where the user has swiped to. */
  let index = 0
  const current = shallowRef<Shown>()
  const { after, isClosed } = usePageTimers()
  let stopWaiting = () => {}
  let stopRetrying = () => {}
  /** What waits until the films rest. */
  const due: (() => void)[] = []
  const { state: reply, follow } = useReplyState(() => void begin())
  let asking = false
  let ended = false

  /** Does one thing after the other between the frames, so that none of them has to wait for all of it. */
  const inSteps = (...steps: (() => void)[]) =>
    steps.forEach(step => drawInSteps(() => {
      if (!isClosed()) step()
      return false
    }))

  const play = (film: Shown) => (film.state = isInView(page) ? 'play' : 'pause')

  /** Leaves out what is still to come of blocked authors. The first film is the one that the user has opened. */
  function sift() {
    const shown = films.value[index]
    const to = shown ? received.indexOf(shown) + 1 : 0
    const coming = received.slice(to).filter(film => film === received[0] || !isBlocked('user', author(film)))
    films.value = [...films.value.slice(0, index + 1), ...coming]
    prepare()
  }

  function take(came: Film[]) {
    for (const film of came)
      received.push(reactive({ ...film, state: 'pause', key: received.length, isShown: false, hasPlayer: false, hasOverlay: false }) as Shown)
    sift()
  }

  /** Makes a film ready by itself: the first one, or one whose turn comes before that of its neighbours. */
  function build(film: Shown) {
    films.value.forEach(other => (other.hasPlayer = other === film))
    film.hasOverlay = true
    // The player has to stand there before its state changes, and has to see a change.
    film.state = 'pause'
    return nextTick()
  }

  function enter(film: Shown, before?: Shown) {
    current.value = film
    film.isShown = true
    return onEnter(film, before)
  }

  function leave(film: Shown) {
    if (film === films.value[index]) return
    film.isShown = false
    film.state = 'stop'
  }

  async function swipeTo(place: number) {
    const before = films.value[index]
    const film = films.value[place]
    if (place === index || !film || !before) return
    index = place
    if (!film.hasPlayer) await build(film)
    play(film)
    inSteps(() => due.push(...enter(film, before)), () => leave(before))
    stopWaiting()
    stopWaiting = after(REST, () => {
      goOn()
      prepare()
    }, 'hide')
  }

  /** A busy phone may not have come to the last film yet, so what is due is looked up in its turn. */
  const goOn = () => inSteps(() => inSteps(...due.splice(0), more))

  /** Whether so many swipes lead there. */
  const isNear = (film: Shown, reach: number) => films.value.slice(Math.max(0, index - reach), index + reach + 1).includes(film)

  /** Makes the neighbours of the film on the screen ready, and puts away what lies farther off. */
  function prepare() {
    for (const film of films.value) {
      if (film.hasPlayer !== isNear(film, 1)) inSteps(() => (film.hasPlayer = isNear(film, 1)))
      if (film.hasOverlay !== isNear(film, 2)) inSteps(() => (film.hasOverlay = isNear(film, 2)))
    }
  }

  const tellEnd = () => {
    ended = true
    // Whoever opens a single film hasn't asked for others.
    if (received.length !== 1) showToastSuccess('没有了...', 3000)
  }

  async function begin() {
    const came = await follow(ask())
    if (!came) return
    if (!came.length) return tellEnd()
    take(came)
    const first = received[0]!
    await build(first)
    play(first)
    enter(first).forEach(step => step())
    more()
  }

  /** Asks on as long as fewer than three films are left. */
  async function more() {
    if (asking || ended || films.value.length - index > 3) return
    stopRetrying()
    asking = true
    const came = await ask(received.at(-1))
    asking = false
    if (!came) {
      // A page that nobody sees asks again once it shows.
      if (isInView(page)) stopRetrying = after(AGAIN, more, 'hide')
      return
    }
    if (!came.length) return tellEnd()
    take(came)
    more()
  }

  /** Whoever is left out may leave too little to swipe to. */
  function leaveOut() {
    if (!films.value.length) return
    sift()
    goOn()
  }

  onPageShow(leaveOut)
  onPageHide(() => films.value.forEach(film => (film.state = 'pause')))
  begin()

  return {
    /** Until the first films are there. */
    reply,
    get films() {
      return films.value
    },
    /** The film on the screen. */
    get current() {
      return current.value
    },
    /** The user has swiped to another one. */
    swipeTo,
    /** Call it when somebody has been blocked. */
    leaveOut,
    /** A touch of the film that is on the screen. */
    touch: () => { if (current.value) current.value.state = isPlaying(current.value.state) ? 'pause' : 'continue' },
  }
}

export type FilmFeed<Film extends Playable> = ReturnType<typeof useFilmFeed<Film>>
