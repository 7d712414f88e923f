import { loadCode } from '@/platform/code'
import { introduction, type Mode } from './records'
import { useExchange } from './useExchange'
import { useTalk } from './useTalk'

const visits = { new_house: 1, used_house: 2 }

/** The page's own state; its sections take `useAssistant`. */
export const [openAssistant, useAssistant] = forSections(() => {
  const page = usePageTools()
  const { fromOutside } = usePageOfStack()
  const mode = ref<Mode>(page.text('type') === 'used_house' ? 'used_house' : 'new_house')
  /** What the page was opened to ask; it is asked once. */
  let querytext = page.text('querytext')
  const own = { type: mode.value, hid: page.number('hid'), querytext: querytext || undefined, suid: page.number('suid') }
  const hasHistory = ref(false)
  const known = checkLogin()
  /** Points out that there are two modes. */
  const hint = ref(true)
  const endHint = () => page.after(3000, () => (hint.value = false))
  let begun = false

  const { reply: info, state, reload } = useReply('/ai_agent.php', () => ({ ac: 'info', ...own, type: mode.value, querytext }), introduction, {
    auto: known,
    onFail: endHint,
    onReply({ chat_total, deftext }) {
      endHint()
      if (chat_total > 0) hasHistory.value = true
      const question = begun ? '' : deftext || querytext
      begun = true
      querytext = ''
      if (!question) return
      // Anybody may have written an address that came from outside: what it asks waits in the input, as it does behind another question.
      if (fromOutside || exchange.state.busy || !talk.isEmpty) {
        exchange.state.text ||= question
        return
      }
      exchange.send(question)
      // A browser that loads the page again doesn't ask again.
      page.rename({ ...own, querytext: undefined })
    },
  })

  const talk = useTalk(mode)
  const exchange = useExchange({ mode, info, talk, onSaved: () => (hasHistory.value = true) })

  /** What writes an answer down has to be there, and warm, before the first words come. */
  const prepare = () => loadCode(() => import('@/components/richText/richText')).then(({ fromMarkdown }) => fromMarkdown('…'))
  page.after(1500, () => void prepare().catch(() => {}))

  if (known) page.visit({ type: visits[mode.value] })
  else {
    // By this address the login takes this copy of the page away, which was opened for nobody.
    page.rename(own)
    useLoginFirst('立即登录体验AI找房?', { title: '提示', confirmText: '立即登录', gourl: page.address })
  }

  function startAnew() {
    if (talk.shown.id) talk.startAnew()
    else showToastNone('已经是新会话了')
  }

  function switchMode() {
    mode.value = mode.value === 'new_house' ? 'used_house' : 'new_house'
    talk.startAnew()
    reload()
  }

  return { mode, info, state, hint, hasHistory, talk, exchange, startAnew, switchMode }
})
