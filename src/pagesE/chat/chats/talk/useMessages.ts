import { joined } from './joined'
import { chatMessage, type ChatMessage, type conversation } from './records'

/** What is drawn at most of a picture, in px. */
const BOX = 175
/** How many messages are drawn or left out together. */
const BLOCK = 20

/** Pictures keep their proportions and fit into a square. */
export function fitted({ iwidth, iheight }: Pick<ChatMessage, 'iwidth' | 'iheight'>) {
  if (Math.max(iwidth, iheight) <= BOX) return { iwidth, iheight }
  const ratio = iwidth / iheight
  return ratio > 1 ? { iwidth: BOX, iheight: BOX / ratio } : { iwidth: BOX * ratio, iheight: BOX }
}

function prepared(row: ChatMessage) {
  if (row.mtype === 'img') Object.assign(row, fitted(row))
  if (row.mtype === 'text') row.contents ||= row.content
  return row
}

/** The list of a conversation: the latest messages, older ones, and what comes in live. */
export function useMessages(chat: typeof conversation) {
  const rows = ref<ChatMessage[]>([])
  /** The message to which answers may be suggested. */
  const suggestible = ref(0)
  const total = ref(0)
  /** The latest messages have been there once. */
  const loaded = ref(false)
  /** How many rows have come in above the first ones. */
  let above = 0
  const older = reactive({ asking: false, failed: false })
  const side = () => ({ chatid: chat.chatid, utype: chat.utype })
  const isOthers = ({ ai_propose, uid, cuid }: ChatMessage) => ai_propose && (cuid || uid) !== loginUid()

  /** Asks for the latest messages and adds those that are missing; false when none came. */
  async function renew() {
    const reply = await ask('/chat.php', { ac: 'latestMsg', ...side() }, { total: 0, data: [chatMessage] })
    if (!reply) return false
    const list = joined(rows.value, reply.data.map(prepared))
    if (list.rows[0] !== rows.value[0]) above = 0
    rows.value = list.rows
    total.value = reply.total + list.since
    loaded.value = true
    const last = rows.value.at(-1)
    suggestible.value = last && isOthers(last) ? last.id : 0
    return true
  }

  /** Those before the first one. */
  async function loadOlder() {
    const viewid = rows.value[0]?.id
    if (older.asking || !viewid || rows.value.length >= total.value) return
    Object.assign(older, { asking: true, failed: false })
    const reply = await ask('/chat.php', { ac: 'hisList', viewid, ...side() }, [chatMessage])
    Object.assign(older, { asking: false, failed: !reply })
    // Meanwhile the list may have begun anew.
    if (!reply || rows.value[0]?.id !== viewid) return
    above += reply.length
    rows.value.unshift(...reply.map(prepared))
  }

  /** The rows in blocks, each with the row before it. They stay as they are when rows come in above or below. */
  const blocks = computed(() => {
    const made = new Map<number, { place: number; before?: ChatMessage; rows: ChatMessage[] }>()
    rows.value.forEach((row, index) => {
      const place = Math.floor((index - above) / BLOCK)
      const block = made.get(place) ?? { place, before: rows.value[index - 1], rows: [] }
      block.rows.push(row)
      made.set(place, block)
    })
    return [...made.values()]
  })

  const has = (id: number) => rows.value.some(row => row.id === id)

  return reactive({
    rows,
    blocks,
    total,
    loaded,
    suggestible,
    older,
    renew,
    loadOlder,
    has,
    add(message: ChatMessage) {
      if (message.mtype === 'text') suggestible.value = isOthers(message) ? message.id : 0
      rows.value.push(prepared(message))
      total.value++
    },
    markRead(ids: number[], mySelf: boolean) {
      const read = new Set(ids)
      for (const row of rows.value) if (!row.isread && read.has(row.id)) row.isread = mySelf ? 2 : 1
    },
    pictures: () => rows.value.filter(row => row.type === 'user' && row.mtype === 'img').map(row => row.content),
  })
}

export type Messages = ReturnType<typeof useMessages>
