import { withoutGame } from '@/pagesI/components/games/records'
import { deviceUuid } from '@/platform/device'
import { campaign } from './records'

const script = '/jizi.php'

/** Why there is nothing to draw. */
const closed: Record<string, string> = { nostart: '活动还未开始,敬请关注!', end: '活动已结束,谢谢关注!', giftno: '礼品已被抢完!' }

/** The game of characters: what the user has of the phrase, and the chances to draw another one. */
export function useCollecting() {
  const page = usePageTools()
  const id = page.text('id')
  const count = ref(0)
  const logsIn = ref(!checkLogin())
  const uid = useUid()
  const player = loginUid()
  const result = reactive({ show: false, value: '' })
  const sharing = ref(false)
  /** The share sheet has been opened to ask for help. */
  const asksForHelp = ref(false)
  /** Whoever has asked for help shares the link for it, until the campaign is loaded again. */
  const helping = ref(false)
  watch(sharing, open => { if (!open) asksForHelp.value = false })
  let stopPoll = () => {}

  const { reply: info, state, reload, makeSure } = useReply(script, { ac: 'home', id, suid: page.text('suid') || '0' }, campaign, {
    ...withoutGame,
    busy: '...',
    found: ({ name }) => !isEmptys(name),
    onReply({ lotterycount, refreshauto, refreshtime }) {
      count.value = lotterycount
      helping.value = false
      stopPoll()
      if (refreshauto && checkLogin()) stopPoll = page.every((refreshtime || 30) * 1000, 'unload', poll)
    },
  })

  /** A count that is missing, or the number 0, tells nothing. */
  const take = (told: unknown) => { if (told) count.value = Number.parseInt(String(told)) || 0 }

  async function poll() {
    const before = count.value
    const reply = await ask(script, { ac: 'infos', id }, { lotterycount: asCame }, polled)
    // A draw may have taken one meanwhile.
    if (count.value === before) take(reply?.lotterycount)
  }

  const { submit: draw } = useSubmit(async () => {
    if (!checkLogin()) {
      logsIn.value = true
      return
    }
    if (loginUid() !== player) return logInHere()
    const why = closed[info.value.stating] ?? (count.value > 0 ? '' : '抽奖次数已用完,去求助好友吧!')
    if (why) return showToastNone(why, 3000)
    const reply = await ask(
      script,
      { act: 'getWord', id, phone: getLoginUser().phone, deviceid: deviceUuid(), device: deviceText() },
      { ...outcome, lotterycount: 0, win: { winvalue: '' } },
      { busy: '...' },
    )
    if (!reply) {
      void makeSure()
      return showToastNone(systemError, 3000)
    }
    if (!['success', 'win'].includes(reply.status)) return showToastNone(reply.message, 3000)
    count.value = reply.lotterycount
    Object.assign(result, { show: reply.status === 'success', value: reply.win.winvalue })
    if (reply.status === 'win') showToastSuccess(reply.message, 3000)
    void makeSure()
    return true
  }, { empties: true })

  return reactive({
    id,
    info,
    state,
    reload,
    count,
    logsIn,
    result,
    draw,
    sharing,
    share: computed(() => ({ ...info.value.share, url: asksForHelp.value || helping.value ? info.value.share.helpurl : info.value.share.url })),
    card: computed(() => address('/pagesI/jizi/home', { id, suid: uid.value || undefined })),
    askForHelp() {
      asksForHelp.value = true
      sharing.value = true
    },
    /** A share may bring further chances. */
    async shared() {
      helping.value ||= asksForHelp.value
      const reply = await ask(script, { act: 'shareHelp', id }, { ...outcome, lotterycount: '' })
      if (reply?.status === 'success' && Number(reply.lotterycount)) take(reply.lotterycount)
    },
  })
}

export type Collecting = ReturnType<typeof useCollecting>
