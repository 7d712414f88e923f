/** How long a tip stays, in ms. */
const STAY = 45_000

/** What the portal has to say about the conversation, in a bar over it. */
export function useTip() {
  const { after } = usePageTimers()
  const text = ref('')
  let stop = () => {}

  function hide() {
    stop()
    text.value = ''
  }

  return reactive({
    text,
    hide,
    show(tip: string) {
      stop()
      text.value = tip
      stop = after(STAY, hide)
    },
  })
}
