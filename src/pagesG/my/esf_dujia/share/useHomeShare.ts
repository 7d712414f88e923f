import { passedOn, type Home, type PassedOn } from '../records'
import { SCRIPT, telling } from '../script'
import { cardOf, passOn } from './passOn'

/** Passes a home on: as a card, in words or as a poster. Whoever passes a colleague's home on collects it. */
export function useHomeShare(onCollect: (id: number) => void) {
  const open = ref<{ record: PassedOn; text: string }>()
  const write = useRowWrites(SCRIPT, { ...telling, success: '' })
  /** The home that was touched last; an answer for another one opens nothing. */
  let wanted: Home | undefined

  async function begin(row: Home) {
    wanted = row
    if (row.is_self || row.is_proxy) {
      const reply = await ask(SCRIPT, { act: 'single_share_text', id: row.id }, { ...outcome, share_text: '' }, { busy: '请稍后...' })
      if (wanted === row) open.value = { record: row.share_data, text: reply?.status === 'success' ? reply.share_text : '' }
      return
    }
    const reply = await write(
      row,
      { act: 'save_share' },
      { content: '分享即表示收藏该房源!', confirmText: '确定分享', cancelText: '放弃' },
      { share_text: '', share_data: passedOn },
    )
    if (!reply) return
    onCollect(row.id)
    if (wanted === row) open.value = { record: reply.share_data, text: reply.share_text }
  }

  const { submit: choose } = useSubmit(async (kind: 'card' | 'text' | 'poster') => {
    const mine = open.value
    if (!mine) return
    const { record, text } = mine
    if (!record.id) return showToastNone('分享内容准备中,请稍后重试!', 2000)
    const poster = kind === 'poster' && (await ask(SCRIPT, { act: 'join_poster', id: record.id }, { ...outcome, url: '' }, { busy: '请稍后...' }))
    // Whoever has given up meanwhile shares nothing.
    if (poster === undefined || open.value !== mine) return
    if (poster && (poster.status !== 'success' || !poster.url)) return showToastNone(poster.message)
    ask(SCRIPT, { act: 'single_share_save', id: record.id }, outcome)
    await (kind === 'card' ? passOn('wx', cardOf(record)) : passOn('wxq', poster ? { title: record.title, img: poster.url } : { title: text }))
    if (open.value === mine) open.value = undefined
  }, { silent: true })

  return reactive({ open, begin, choose, end: () => void (open.value = undefined) })
}
