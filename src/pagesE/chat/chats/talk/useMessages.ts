import { joined } from './joined'
import { chatMessage, PATIENCE, type ChatMessage, type conversation } from './records'

/** What is drawn at most of a picture, in px. */
const BOX = 175
/** How many messages are drawn or left out together. */
const BLOCK = 20

const latest = { status: '', total: 0, data: [chatMessage] }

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
  /** The newest message from before the line was away: up to there nothing is missing. */
  let whole: number | undefined = 0
  /** The newest question for what is missing, and the one for older messages. */
  let renewal = Promise.resolve(false)
  let search: Promise<number | undefined> | undefined
  /** How many rows have come in above the first ones. */
  let above = 0
  const older = reactive({ asking: false, failed: false })
  const side = () => ({ chatid: chat.chatid, utype: chat.utype })
  const isOthers = ({ ai_propose, uid, cuid }: ChatMessage) => ai_propose && (cuid || uid) !== loginUid()

  const newest = () => rows.value.at(-1)?.id ?? 0

  /** The line has been away: asks for the latest messages and adds those that are missing; false when none came. */
  function renew() {
    whole ??= newest()
    const mine: Promise<boolean> = ask('/chat.php', { ac: 'latestMsg', ...side() }, latest, { timeout: PATIENCE }).then(reply => {
      // An answer from before the line was away again says too little.
      if (mine !== renewal) return renewal
      if (!reply || !['', 'success'].includes(reply.status)) return false
      const list = joined(rows.value, reply.data.map(prepared), whole ?? 0)
      if (list.rows[0] !== rows.value[0]) above = 0
      rows.value = list.rows
      total.value = reply.total + list.since
      whole = undefined
      const last = rows.value.at(-1)
      suggestible.value = last && isOthers(last) ? last.id : 0
      return true
    })
    return (renewal = mine)
  }

  /** Gives how many there were before the first one, or nothing without an answer. */
  async function findOlder(): Promise<number | undefined> {
    const viewid = rows.value[0]?.id
    if (!viewid || rows.value.length >= total.value) return 0
    Object.assign(older, { asking: true, failed: false })
    const reply = await ask('/chat.php', { ac: 'hisList', viewid, ...side() }, [chatMessage], { timeout: PATIENCE })
    Object.assign(older, { asking: false, failed: !reply })
    if (!reply) return
    // Meanwhile the list may have begun anew.
    if (rows.value[0]?.id !== viewid) return findOlder()
    above += reply.length
    rows.value.unshift(...reply.map(prepared))
    return reply.length
  }

  const loadOlder = () => (search ??= findOlder().finally(() => (search = undefined)))

  /** Goes back until a message is there, or whatever is the first one; false without an answer. */
  async function reach(id: number): Promise<boolean> {
    if ((rows.value[0]?.id ?? 0) <= id) return true
    const found = await loadOlder()
    return found ? reach(id) : found === 0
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
    suggestible,
    older,
    newest,
    renew,
    loadOlder,
    reach,
    has,
    /** Messages may come in another order than they were said. */
    add(message: ChatMessage) {
      const place = rows.value.findLastIndex(({ id }) => id < message.id) + 1
      if (message.mtype === 'text' && place === rows.value.length) suggestible.value = isOthers(message) ? message.id : 0
      rows.value.splice(place, 0, prepared(message))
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
