import { useRoomLine } from '@/components/live/useRoomLine'
import { useRoomMessages } from '@/components/live/useRoomMessages'
import { deviceUuid, getSystemInfo } from '@/platform/device'
import { beforeRecord, liveInfo } from './liveInfo'

/** What lies over the picture; one at a time. */
export type Panel = '' | 'comments' | 'share' | 'more' | 'seller' | 'coupons' | 'gifts' | 'code' | 'activity'

function phone() {
  const { deviceBrand, deviceModel, screenWidth, screenHeight, pixelRatio, platform, system } = getSystemInfo()
  return [deviceBrand, deviceModel, `${screenWidth}-${screenHeight}-${pixelRatio}`, `${platform}-${system}`].join('|')
}

/** The room that the page shows, for all its sections. */
export const [openRoom, useRoom] = forSections(() => {
  const page = usePageTools()
  const id = page.number('id')
  const { reply: info, state } = useReply('/live.php', { ac: 'play', id, device: phone(), uuid: deviceUuid() }, liveInfo, {
    busy: '...',
    mask: true,
    found: reply => reply.id,
    onReply: begin,
  })
  Object.assign(info.value, beforeRecord)

  const panel = ref<Panel>('')
  const isReady = () => info.value.liveStatus === 'ready'
  const { state: messages, heard } = useRoomMessages({
    // On the smallest phones those who come in are named right below.
    gifts: [205, 318],
    tallyAfter: 3000,
    silent: isReady,
    onCount: comments => (info.value.commentCount = comments),
    onTally: gifts => (info.value.giftReward = gifts),
    onPublic: ({ msgid }) => void ask('/live.php', { act: 'receivePublicMsg', lid: id, id: msgid, uuid: deviceUuid(), idfa: getIdfa() }, outcome),
  })
  /** The round of red envelopes that was announced last. */
  const round = reactive({ enveid: 0, envecount: 0, envetotal: 0, envenum: 0, serial: 0 })
  const takeRound = () => Object.assign(info.value, { enveid: round.enveid, envecount: round.envecount })
  const { say } = useRoomLine(id, 'live', {
    ...heard,
    live_send_enve({ enveid, envetotal, envenum, envecount }) {
      Object.assign(round, { enveid, envecount, envetotal, envenum, serial: round.serial + 1 })
      takeRound()
    },
  })

  function begin({ hid, liveStatus }: typeof liveInfo) {
    // The record was asked for before.
    if (round.serial) takeRound()
    page.visit({ type: 1, hid, obj_type: 'live', obj_id: id, obj_status: liveStatus })
    if (liveStatus === 'ready') return
    const { nickname } = getLoginUser()
    page.after(3500, () => say('live_noticein', { uid: loginUid(), nickname }))
  }

  return {
    id,
    page,
    info,
    state,
    panel,
    messages,
    round,
    /** The portal has said that the broadcast is over. */
    ended: ref(false),
    say,
    isReady,
    /** The button of a panel opens it, and closes it again. */
    toggle: (name: Panel) => (panel.value = panel.value === name ? '' : name),
  }
})
