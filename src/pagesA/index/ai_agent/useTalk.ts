import { network } from '@/platform/http'
import { message, type Message, type Mode } from './records'

/** A conversation: what was saved of it, and what has been asked since. */
const newTalk = (id = '') => ({
  /** The portal names it with its first answer. */
  id,
  past: [] as Message[],
  asked: [] as Message[],
  /** How the saved part stands, for `<list-end>`. */
  mark: '' as '' | 'loading' | 'failed',
  loaded: false,
  again: () => {},
})

export type Talk = ReturnType<typeof newTalk>

/** The conversation on the screen. Whatever comes late belongs to the one that it was asked for. */
export function useTalk(mode: Readonly<Ref<Mode>>) {
  const { isClosed } = usePageTimers()
  const state = reactive({ shown: newTalk(), /** Counts the reasons to show the last message. */ toLast: 0 })

  /** The portal also hands out what has been asked since. */
  const past = computed(() => {
    const since = new Set(state.shown.asked.map(row => row.request_id))
    return state.shown.past.filter(row => !since.has(row.request_id))
  })

  function show(id = '') {
    state.shown = newTalk(id)
    return state.shown
  }

  /** It is read from its end, so all pages are wanted. */
  async function load(talk: Talk, p: number) {
    talk.mark = 'loading'
    const reply = await ask('/ai_agent.php', { ac: 'chat_his_data', p, type: mode.value, conversation_id: talk.id }, { list: [message], total_page: 0 })
    if (talk !== state.shown || isClosed()) return
    if (!reply) return void Object.assign(talk, { mark: 'failed', again: () => load(talk, p) })
    talk.past.push(...reply.list)
    Object.assign(talk, { mark: '', loaded: true })
    state.toLast++
    if (p < reply.total_page) load(talk, p + 1)
  }
  onUnmounted(network.on('back', () => state.shown.mark === 'failed' && state.shown.again()))

  return reactive({
    ...toRefs(state),
    past,
    isEmpty: computed(() => !past.value.length && !state.shown.asked.length),
    startAnew: () => void show(),
    reopen: (id: string) => void load(show(id), 1),
  })
}
