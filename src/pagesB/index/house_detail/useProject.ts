import type { LeadButton } from '@/composables/useLead'
import { drawFirst, drawInSteps } from '@/frame/steps'
import { askFeeds, type FeedOptions } from './feeds'
import { houseDetail, type ProjectInfo } from './records/project'

/** The boxes over the page, of which one is open at a time. */
export type Popup = '' | 'share' | 'group' | 'sales' | 'number' | 'replies' | 'report' | 'points'

/** The boxes that offer something for the user's number, by what their button is about. */
const offers: Record<string, Popup> = { ask_salehouse: 'sales', authorize_gethouse: 'number' }

/** How far the page is scrolled before its header turns solid, in px. */
export const TOP = 150

/** Asks for a project and all of its sections at the same time. Belongs to the page; its sections take `useProject`. */
export const [openProject, useProject] = forSections(() => {
  const page = usePage({ visit: ({ hid = '0' }) => ({ type: 1, hid, obj_type: 'house', obj_id: hid }) })
  const hid = page.query.hid ?? '0'
  setHistory('house', hid)

  const popup = ref<Popup>('')
  /** A consultant of the project offers help; whatever opens something over the page sends the offer away. */
  const invited = ref(false)
  watch(popup, box => { if (box) invited.value = false })
  function endOffer({ dataobjtype = '' }: LeadButton) {
    if (popup.value && popup.value === offers[dataobjtype]) popup.value = ''
  }
  /** What `explain` tells, in HTML, with a page that tells more. */
  const explanation = reactive({ show: false, content: '', left: '', moreurl: '' })
  /** The user has left the top of the page. */
  const deep = ref(false)
  onPageScroll(({ scrollTop }) => (deep.value = scrollTop > TOP))
  /** Replies that the section bar waits for, once they are on the screen. */
  const loads = ref(0)
  const countLoad = () => nextTick(() => loads.value++)

  const atOnce: (() => unknown)[] = []
  const afterRecord: (() => unknown)[] = []
  const { reply, state } = useReply('/house.php', { ac: 'detail2026', hid }, houseDetail(hid), {
    found: ({ info }) => info.hname,
    onReply() {
      countLoad()
      askInSteps(afterRecord)
    },
  })
  const info = computed<ProjectInfo>(() => reply.value.info)

  function feed<Reply extends object>(ac: string, shape: Reply, { counts = true, needs }: FeedOptions = {}) {
    const fields = () => ({ ac, hid, ...needs?.(info.value, hid) })
    const asked = useReply('/house.php', fields, shape, { auto: false, onReply: () => counts && countLoad() })
    const when = needs ? afterRecord : atOnce
    when.push(asked.reload)
    return asked
  }

  /** The page comes before two dozen requests, which cost a cheap phone several frames. */
  function askInSteps(all: (() => unknown)[]) {
    const waiting = [...all]
    drawInSteps(() => {
      waiting.shift()?.()
      return waiting.length > 0
    })
  }
  onMounted(() => askInSteps(atOnce))
  /** Runs once the record has come, also for a section that is made later. */
  const onceLoaded = (run: () => void) => void watch(() => state.loaded, run, { immediate: state.loaded, once: true })
  /** The summary is on the screen. What else the record tells follows it, since a touch would wait for the whole of it. */
  const summed = ref(false)
  /** Time for all below the first screen, which has been drawn with what the record says, unless that is late. */
  const drawn = ref(false)
  const goOn = () => void drawFirst(() => {
    drawn.value = true
    return false
  })
  onceLoaded(() => page.onceDrawn(() => {
    summed.value = true
    goOn()
  }))
  watch(() => state.asking, () => state.loaded || goOn(), { once: true })
  page.after(1000, goOn)

  /** Logs something notable that the user did with the project. */
  const report = (act_type: string) => setUserActions({ act_type, type: 1, hid, obj_type: 'house', obj_id: hid })

  return {
    hid,
    /** The page as others open it. */
    url: address('/pagesB/index/house_detail', { hid }),
    /** An address of this project's other pages. */
    pageOf: (name: string, more = {}) => address(`/pagesB/index/${name}`, { hid, hname: info.value.hname, ...more }),
    reply,
    info,
    state,
    feeds: reactive(askFeeds(feed)),
    summed,
    drawn,
    onceLoaded,
    loads,
    deep,
    popup,
    invited,
    explanation,
    explain: (content: string, left: string, moreurl: string) => void Object.assign(explanation, { show: true, content, left, moreurl }),
    sendLead: useLead({
      object: () => ({ objval: hid, objname: info.value.hname }),
      onEnd: endOffer,
      onCannotStart: endOffer,
      onReply: ({ status, jifenTask }) => status === 'success' && earnJifen(jifenTask),
    }),
    /** Talks to the project's consultants; `detail` tells from where. */
    chat: (detail: string, text: string) => goToChat({ frms: 'house_detail', detail, obj_type: 'newhouse', obj_id: hid, ctype: 2, hid, text }),
    call: () => houseService.callPhone(info.value.call_phone, hid),
    askAbout: () => commonGoPubAsk({ hid, hname: info.value.hname }),
    report,
    openMap() {
      const { lng, lat, mapUrlShow, hname, haddress } = info.value
      if (!lng || !lat || !mapUrlShow) return
      report('housemap')
      goToMap(lng, lat, hname, haddress)
    },
  }
})
