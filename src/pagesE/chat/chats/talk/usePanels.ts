/** Panels in the drawer below the input line. */
export type DrawerPanel = 'emoji' | 'more' | 'phrases'
export type Panel = DrawerPanel | 'questions' | 'audioUnits' | 'allUnits' | 'listings'

/** How long the drawer takes to slide. */
const SLIDE = 150

/** What is open around the input line: one panel at a time, some of them in the drawer. */
export function usePanels() {
  const { after } = usePageTimers()
  const state = reactive({
    open: '' as Panel | '',
    raised: false,
    /** The input line has the button to talk in place of the text. */
    voice: false,
  })
  let stopClosing = () => {}

  function lower() {
    if (!state.raised) return
    state.raised = false
    stopClosing()
    stopClosing = after(SLIDE, () => { if (state.open === 'emoji' || state.open === 'more') state.open = '' })
  }

  onBackPress(() => state.raised, lower)

  /** Opens a panel and closes any other, or closes it; true when it is open now. */
  function toggle(panel: Panel) {
    stopClosing()
    state.open = state.open === panel ? '' : panel
    return state.open === panel
  }

  return reactive({
    ...toRefs(state),
    lower,
    close: (panel: Panel) => { if (state.open === panel) state.open = '' },
    toggleDrawer(panel: DrawerPanel) {
      if (panel !== 'emoji') state.voice = false
      if (!toggle(panel)) return lower()
      // The keyboard makes room for it.
      if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
      state.raised = true
    },
    /** A panel outside of the drawer; the listings cover the page and leave the drawer as it is. */
    toggle(panel: Exclude<Panel, DrawerPanel>) {
      const isOpen = toggle(panel)
      if (panel !== 'listings') lower()
      return isOpen
    },
    switchVoice() {
      lower()
      state.voice = !state.voice
    },
    /** The text field has the focus. */
    type() {
      if (state.open !== 'more') lower()
      if (['phrases', 'questions', 'audioUnits'].includes(state.open)) state.open = ''
    },
  })
}

export type Panels = ReturnType<typeof usePanels>
