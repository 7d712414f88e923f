import { isBlocked } from '@/common/blocked'
import { showToastSuccess } from '@/common/messages'
import { isPlaying, type Playable, type Showing } from '@/components/film/films'
import { onPageHide, onPageShow, usePageOfStack } from './pageEvents'
import { usePageTimers } from './usePageTimers'
import { useReplyState } from './useReply'
import { topPage } from '@/platform/stack'

export interface FilmFeedOptions<Film> {
  /** Asks for the films after the last one that has come; at first there is none. */
  ask: (last?: Film) => Promise<Film[] | undefined>
  /** The `uid` of a film's author. Those whom the user has blocked are left out. */
  author: (film: Film) => number
  /** A film has become the one on the screen; the first one of the feed has no `before`. */
  onEnter: (film: Film & Showing, before?: Film) => void
}

/** How long a swipe takes to come to rest, in ms. */
const REST = 350

/** The films of a `<video-feed :feed>`, which come as the user nears their end, and what each of them does. */
export function useFilmFeed<Film extends Playable>({ ask, author, onEnter }: FilmFeedOptions<Film>) {
  type Shown = Film & Showing
  const page = usePageOfStack()
  /** All that have come, shown or not: the portal goes on after the last one. */
  const received: Shown[] = []
  const films = shallowRef<Shown[]>([])
  const index = ref(0)
  /** The film around which others are made ready. It follows once a swipe has come to rest, so that nothing disturbs that. */
  const middle = ref(0)
  const { after } = usePageTimers()
  let stopWaiting = () => {}
  const current = computed((): Shown | undefined => films.value[index.value])
  const { state: reply, follow } = useReplyState(() => void begin())
  let asking = false
  let ended = false

  const play = (film: Shown) => (film.state = page === topPage() ? 'play' : 'pause')

  /** Leaves out what is still to come of blocked authors. The first film is the one that the user has opened. */
  function sift() {
    const to = current.value ? received.indexOf(current.value) + 1 : 0
    const coming = received.slice(to).filter(film => film === received[0] || !isBlocked('user', author(film)))
    films.value = [...films.value.slice(0, index.value + 1), ...coming]
  }

  function take(came: Film[]) {
    for (const film of came) received.push(reactive({ ...film, state: 'pause', key: received.length }) as Shown)
    sift()
  }

  const tellEnd = () => {
    ended = true
    showToastSuccess('没有了...', 3000)
  }

  async function begin() {
    const came = await follow(ask())
    if (!came) return
    if (!came.length) return tellEnd()
    take(came)
    // The player has to stand there before its state changes.
    await nextTick()
    const first = received[0]!
    play(first)
    onEnter(first)
    more()
  }

  /** Asks on as long as fewer than three films are left. After a failure the next change of film does so again. */
  async function more() {
    if (asking || ended || films.value.length - index.value > 3) return
    asking = true
    const came = await ask(received.at(-1))
    asking = false
    if (!came) return
    if (!came.length) return tellEnd()
    take(came)
    more()
  }

  watch(
    current,
    (film, before) => {
      if (!film || !before) return
      stopWaiting()
      stopWaiting = after(REST, () => (middle.value = index.value))
      before.state = 'stop'
      play(film)
      onEnter(film, before)
      more()
    },
    { flush: 'post' },
  )

  /** Whoever is left out may leave too little to swipe to. */
  function leaveOut() {
    if (!films.value.length) return
    sift()
    more()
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
    get index() {
      return index.value
    },
    set index(place) {
      index.value = place
    },
    get middle() {
      return middle.value
    },
    /** Call it when somebody has been blocked. */
    leaveOut,
    /** A touch of the film that is on the screen. */
    touch: () => current.value && (current.value.state = isPlaying(current.value.state) ? 'pause' : 'continue'),
  }
}

export type FilmFeed<Film extends Playable> = ReturnType<typeof useFilmFeed<Film>>
