/** How far from the end one no longer reads it, in px. */
const AWAY = 40

/**
 * Keeps the end of a text in view while it is written, until the reader takes over: by a finger that pulls the text down by
 * more than `pull` px (0: by any touch), or by a mouse's wheel that is turned up. The end of the list, and `toEnd`, follow again.
 */
export function useFollowing(list: Readonly<Ref<HTMLElement | null>>, { pull = 0 } = {}) {
  const state = reactive({ follows: false, /** The end is out of sight, and isn't followed. */ away: false })
  /** Where the list has been sent; its word of that isn't the reader's. */
  let sent = -1
  /** The highest point of the finger that touches the list. */
  let highest = 0

  const distance = ({ scrollHeight, scrollTop, clientHeight }: HTMLElement) => scrollHeight - scrollTop - clientHeight
  const look = () => (state.away = !state.follows && Boolean(list.value) && distance(list.value!) > AWAY)

  function toEnd() {
    Object.assign(state, { follows: true, away: false })
    const box = list.value
    if (!box) return
    const before = box.scrollTop
    box.scrollTop = box.scrollHeight
    sent = box.scrollTop === before ? -1 : box.scrollTop
  }

  function letGo() {
    state.follows = false
    look()
  }

  function onScroll() {
    const box = list.value
    if (!box) return
    const isOwn = Math.abs(box.scrollTop - sent) < 1
    sent = -1
    // Also a scrollbar or a key leads away.
    if (!isOwn) state.follows = distance(box) < (state.follows ? AWAY : 2)
    look()
  }

  const grown = new ResizeObserver(() => (state.follows ? toEnd() : look()))
  onMounted(() => {
    const box = list.value
    if (!box) return
    for (const part of [box, ...box.children]) grown.observe(part)
  })
  onBeforeUnmount(() => grown.disconnect())

  return {
    state,
    toEnd,
    /** For the list: `v-on="on"`. */
    on: {
      scrollPassive: onScroll,
      wheelPassive: ({ deltaY }: WheelEvent) => deltaY < 0 && letGo(),
      touchstartPassive({ touches }: TouchEvent) {
        highest = touches[0]?.clientY ?? 0
        if (!pull) letGo()
      },
      touchmovePassive({ touches }: TouchEvent) {
        const now = touches[0]?.clientY ?? 0
        highest = Math.min(highest, now)
        if (now - highest > pull) letGo()
      },
    },
  }
}
