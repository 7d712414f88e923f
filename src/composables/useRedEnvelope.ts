import { address } from '@/common/address'
import { ask, outcome } from '@/common/ask'
import { getDeviceId } from '@/common/device'
import { loggedIn } from '@/common/login'
import { checkLogin } from '@/common/loginUser'
import { tellOutcome } from '@/common/messages'
import { push } from '@/frame/stack'
import { onPageScroll, onPageShow } from './pageEvents'
import { usePageTools } from './usePageTools'

/** The shape of the red envelope that a reply offers. */
export const redEnves = {
  open: false,
  /** How long the user has to stay on the page; with 0 the envelope never opens by itself. */
  second: 0,
  fixtext: '',
  fixico: '',
  openhead: '',
  opentit: '',
  opendesc: '',
  openbg: '',
  openbot: '',
  openurl: '',
}

export interface EnvelopeClaim {
  /** What earned it: a visit of the home, staying on a page, a review, an answer. */
  gettype: 'onhour' | 'view' | 'comment' | 'reply'
  objtype: string
  objval: number | string
  activity?: string
}

export interface EnvelopeOptions {
  /** When the seconds of a stay count, such as while a video plays; by default while the page is being scrolled. */
  active?: () => boolean
}

/**
 * The red envelope of a page, drawn by `<red-envelope :envelope>`. `offer()` takes it from a reply: for a review or an
 * answer it opens at once, for a stay it waits until its seconds have been counted. The home opens its own by `open()`.
 */
export function useRedEnvelope(claimed: () => EnvelopeClaim, { active }: EnvelopeOptions = {}) {
  const page = usePageTools()
  const state = reactive({ at: 'idle' as 'idle' | 'counting' | 'popup' | 'over', offered: { ...redEnves }, second: 0, loggedIn: checkLogin() })
  const isStay = () => claimed().gettype === 'view'
  let stop = () => {}
  /** The page's own record of what is offered. */
  let source = redEnves

  function offer(offered: typeof redEnves) {
    stop()
    source = offered
    Object.assign(state, { at: 'idle', offered: { ...offered }, second: offered.second, loggedIn: checkLogin() })
    if (!isStay()) return claimed().gettype !== 'onhour' && open()
    if (active) count()
  }

  function open() {
    stop()
    if (state.offered.open) state.at = 'popup'
  }

  /** Hides the popup; the offer stays. */
  const end = () => void (state.at = 'over')

  /** The user has it, or doesn't want it: the page doesn't offer it again. */
  function close() {
    end()
    state.offered.open = source.open = false
  }

  function count() {
    if (state.at !== 'idle' || !state.loggedIn || !state.offered.open || state.second <= 0) return
    state.at = 'counting'
    stop = page.every(1000, 'unload', () => {
      if (state.second === 0) open()
      else if (active ? active() : scrolling) state.second--
    })
  }

  let scrolling = false
  let rest = () => {}
  if (!active) {
    onPageScroll(() => {
      if (!isStay()) return
      rest()
      scrolling = true
      rest = page.after(500, () => (scrolling = false))
      count()
    })
  }
  onPageShow(() => {
    state.loggedIn = checkLogin()
    if (active) count()
  })

  /** A touch of the waiting envelope, which only somebody who is logged in can earn. */
  const touch = () => void loggedIn('立即登录领取随机福利?')

  let claiming: typeof redEnves | undefined
  async function claim() {
    const mine = source
    if (claiming === mine) return
    const { gettype, objtype, objval, activity } = claimed()
    const atHome = gettype === 'onhour'
    if (atHome && !loggedIn('立即登录领取福利?')) return

    claiming = mine
    const fields = { act: 'getInterEnve', gettype, objtype, objval, ...(!atHome && { deviceid: getDeviceId() }), ...(activity !== undefined && { activity }) }
    const reply = await ask(atHome ? '/indexs.php' : '/news.php', fields, { ...outcome, enveid: '' }, { busy: '...' })
    if (claiming === mine) claiming = undefined
    if (reply?.status === 'success') {
      mine.open = false
      if (mine === source) close()
      const results = address('/pagesA/index/enve_results', { ly: atHome ? 'index' : undefined, id: reply.enveid })
      return atHome ? page.after(300, () => push(results)) : push(results)
    }
    tellOutcome(reply, { failed: '网络异常,请稍后重试', ms: { refusal: gettype === 'comment' || gettype === 'reply' ? 3000 : 2000 } })
    // Without an answer it can be claimed again.
    if (reply && mine === source) stop = page.after(1500, end)
  }

  return reactive({
    ...toRefs(state),
    /** A stay shows its envelope beside the page until it is over. */
    waits: computed(() => isStay() && state.offered.open && state.at !== 'over'),
    text: computed(() => (state.loggedIn ? `${state.second}s` : '登录')),
    offer,
    open,
    close,
    claim,
    touch,
  })
}

export type RedEnvelope = ReturnType<typeof useRedEnvelope>
