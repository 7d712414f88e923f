import { useRoomLine } from '@/components/live/useRoomLine'
import { useRoomMessages } from '@/components/live/useRoomMessages'
import { livePusher, type LivePusher } from '@/platform/live/pusher'
import { livePushInfo } from './livePushInfo'
import { useBroadcast } from './useBroadcast'

export type Panel = '' | 'comments' | 'public' | 'envelope' | 'claims'

/** The anchor's room, for all sections of the page. */
export const [openPushRoom, usePushRoom] = forSections(() => {
  const page = usePage()
  const id = page.number('id')
  goToLogin()

  const look = reactive({ mode: 'HD', beauty: 0, whiteness: 0, aspect: '9:16' })
  const muted = ref(false)
  const panel = ref<Panel>('')
  let pusher: LivePusher | undefined

  const { reply: info, state, reload } = useReply('/live.php', () => ({ ac: 'info', id }), livePushInfo, {
    auto: checkLogin(),
    busy: '...',
    found: ({ live }) => live,
    refusal: ({ message }) => message || '非法访问!',
    onReply({ liveWhiteness, liveAspect, liveMuted }) {
      Object.assign(look, { whiteness: liveWhiteness, aspect: liveAspect })
      mute(liveMuted)
      beautify(true)
    },
  })
  // Somebody who comes back from the login without one learns here that the room isn't theirs.
  let away = false
  onPageHide(() => (away = true))
  onPageShow(() => away && !state.loaded && !state.asking && reload())

  const comments = ref(0)
  const { state: messages, heard } = useRoomMessages({
    gifts: [200, 350],
    tallyAfter: 0,
    onCount: count => (comments.value = count),
    onTally: gifts => (info.value.giftReward = gifts),
  })
  const { announce } = useRoomLine(id, 'live_push', {
    ...heard,
    live_send_enve: ({ envecount }) => (info.value.enveCount = envecount),
    live_send_enveuser: ({ enveuser }) => (info.value.enveGetUser = enveuser),
  })
  /** When something was last said to the room. */
  let saidAt = -Infinity

  const broadcast = useBroadcast({ id, pusher: () => pusher, url: () => info.value.livePushUrl, onAir: followHeat })

  let stopHeat = () => {}
  function followHeat() {
    stopHeat()
    stopHeat = page.every(30_000, 'unload', async () => {
      const heat = await ask('/live.php', { ac: 'livePlay', stream: info.value.name }, 0, polled)
      if (heat !== undefined && broadcast.status.value === 'living') info.value.hots = heat
    })
  }
  watch(broadcast.status, status => status !== 'living' && stopHeat())

  function mute(on: boolean) {
    muted.value = on
    pusher?.mute(on)
  }

  const beautify = (on: boolean) => void (look.beauty = on ? (checkIos() ? 1 : 5) : 0)

  /** Ends the broadcast, if there is one and the user wants that, and goes back. */
  async function leave(question: string, ms: number) {
    if (!broadcast.isOn.value) return locationBacks()
    if (!(await confirmed(question))) return
    await broadcast.stop()
    page.leave(ms)
  }

  return {
    id,
    info,
    state,
    look,
    muted,
    panel,
    comments,
    messages,
    broadcast,
    mute,
    beautify,
    leave,
    toggle: (name: Panel) => (panel.value = panel.value === name ? '' : name),
    /** The picture that goes out is drawn on this canvas. */
    film(canvas: HTMLCanvasElement) {
      pusher = livePusher(canvas, look)
      // Others are on their way to the login.
      if (checkLogin()) page.after(1000, broadcast.preview)
    },
    switchCamera: () => void pusher?.switchCamera(),
    say(ac: 'live_public_msg' | 'live_send_enve', fields: object) {
      saidAt = Date.now()
      return announce(ac, { uid: loginUid(), ...fields })
    },
    saidWithin: (ms: number) => Date.now() - saidAt < ms,
  }
})
