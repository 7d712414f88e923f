import { ask, fromAi, outcome } from '@/common/ask'

/** What the AI makes of a film or an article, asked for when the user wants it; `<ai-summary>` draws it. */
export function useAiSummary(script: '/video.php' | '/news.php', id: () => number | string) {
  const nothing = { show: false, asking: false, text: '', error: '' }
  const state = reactive({ ...nothing })
  /** Counts what the page has shown: a late answer isn't about the next one. */
  let shown = 0

  async function open() {
    state.show = true
    if (state.text || state.asking) return
    const mine = shown
    Object.assign(state, { asking: true, error: '' })
    const reply = await ask(script, { act: 'getAiSummary', id: id() }, { ...outcome, data: '' }, fromAi)
    if (mine !== shown) return
    state.asking = false
    if (reply?.status === 'success' && reply.data) Object.assign(state, { text: reply.data, error: '' })
    else if (!state.text) state.error = reply?.message || '网络异常,请稍后重试'
  }

  return reactive({
    ...toRefs(state),
    open,
    /** A summary that has come stays; one on its way still arrives. */
    close: () => void Object.assign(state, { show: false, error: '' }),
    /** The page shows something else now. */
    clear() {
      shown++
      Object.assign(state, nothing)
    },
  })
}

export type AiSummary = ReturnType<typeof useAiSummary>
