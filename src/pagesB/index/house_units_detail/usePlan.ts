import { appEvents } from '@/frame/events'
import type { Fields } from '@/platform/http'
import { unitsDetail } from './records'

const SCRIPT = '/house_units.php'

/** Asks for a floor plan. The page stays when the user goes on to another one. Belongs to the page; its sections take `usePlan`. */
export const [openPlan, usePlan] = forSections(() => {
  const page = usePageTools()
  const id = ref(page.text('id', '0'))
  const url = computed(() => address('/pagesB/index/house_units_detail', { id: id.value }))
  setHistory('units', id.value)

  const shape = { ...unitsDetail, message: '' }
  const { reply: info, state } = useReply(SCRIPT, { ac: 'units_detail', id: id.value }, shape, {
    found: plan => !isEmptys(plan.id, true),
    onReply: plan => arrive(plan.unitsArr[0]?.num),
  })

  const { reply: comments, refresh: askComments } = useReply(SCRIPT, () => ({ ac: 'comment', uid: undefined, id: id.value }), [commentItem])

  /** The places of the marked tabs. */
  const marked = reactive({ room: 0, plan: -1 })
  /** Counts the plans shown: a section that belongs to one of them has this as its key, and begins anew with the next. */
  const turn = ref(0)

  function arrive(rooms = '') {
    const { hid, roomTab, unitsAll } = info.value
    const room = roomTab.findIndex(({ val }) => val === rooms)
    if (room >= 0) marked.room = room
    marked.plan = unitsAll.findIndex(plan => plan.id === id.value)
    page.visit({ type: 1, hid, obj_type: 'units', obj_id: id.value, page_url: url.value })
  }

  let run = 0
  /** Shows another plan in place of this one, which stays when no other comes. */
  async function change(which: Fields, rooms?: string) {
    const mine = ++run
    const before = marked.room
    if (rooms !== undefined) marked.room = info.value.roomTab.findIndex(({ val }) => val === rooms)
    const plan = await ask(SCRIPT, { ac: 'units_detail', ...which }, shape, { busy: '加载中...', mask: true })
    if (mine !== run) return
    if (!plan || isEmptys(plan.id, true)) {
      marked.room = before
      return showToastNone(plan?.message || networkError)
    }
    info.value = plan
    id.value = plan.id
    page.rename({ id: plan.id })
    setHistory('units', plan.id)
    turn.value++
    comments.value = []
    askComments()
    arrive(rooms ?? plan.unitsArr[0]?.num)
  }

  /** The guide of a plan speaks as long as the page is in front. */
  const guide = (state: 'play' | 'pause') => info.value.unitsAudio.show && appEvents.emit('audio_state', { state })
  onPageShow(() => guide('play'))
  onPageHide(() => guide('pause'))

  return {
    id,
    url,
    info,
    /** A guide tells about the plan. */
    isTold: computed(() => info.value.unitsAudio.show && info.value.unitsAudio.url !== ''),
    state,
    /** The latest ones. */
    comments,
    askComments,
    marked,
    turn,
    changeRoom: (val: string) => change({ hid: info.value.hid, room: val }, val),
    changePlan: (id: string) => change({ id }),
    /** Talks to the project's consultants, or to one of them; `detail` tells from where. */
    chat: (detail: string, text = '', obj_id = id.value, uid = 0) =>
      goToChat({ uid, frms: 'house_units_detail', detail, obj_type: 'unitsdetail', obj_id, ctype: 2, hid: info.value.hid, text }),
    call: () => houseService.callPhone(info.value.call_phone, info.value.hid),
    /** Logs something notable that the user did with the plan. */
    report: (act_type: string) => setUserActions({ type: 1, hid: info.value.hid, act_type, obj_type: 'units', obj_id: id.value }),
  }
})
