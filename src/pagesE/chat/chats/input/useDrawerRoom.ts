import { heightAboveKeyboard } from '@/platform/keyboard'

/** Lower than any keyboard; the bars of a browser come and go, too. */
const KEYBOARD = 100
/** How long a keyboard may take to come, in ms. */
const PATIENCE = 400

/**
 * How high the drawer stands. It shares its place with the keyboard: the input line moves from one's height to the other's,
 * and not down to the bottom between them.
 */
export function useDrawerRoom(raised: () => boolean) {
  const full = ref(heightAboveKeyboard.value)
  let width = innerWidth
  function measure(height: number) {
    // A phone that is turned is lower, too.
    full.value = width === innerWidth ? Math.max(full.value, height) : height
    width = innerWidth
  }
  watch(heightAboveKeyboard, measure, { flush: 'sync' })
  const keyboard = computed(() => {
    const height = full.value - heightAboveKeyboard.value
    return height > KEYBOARD ? height : 0
  })

  /** A field has the focus: the drawer stays until the keyboard has come over it. */
  const waits = ref(false)
  const slides = ref(true)
  const { after } = usePageTimers()
  let stop = () => {}

  watch(raised, on => {
    stop()
    waits.value = !on && !keyboard.value && document.activeElement instanceof HTMLTextAreaElement && matchMedia('(pointer: coarse)').matches
    if (waits.value) stop = after(PATIENCE, () => (waits.value = false))
  })
  watch(keyboard, () => {
    slides.value = false
    waits.value = false
    after(50, () => (slides.value = true))
  })

  return {
    slides,
    room: computed(() =>
      raised() || waits.value ? `max(0px, 42cqw + var(--safe-bottom) - ${keyboard.value}px)` : keyboard.value ? '0px' : 'var(--safe-bottom)',
    ),
  }
}
