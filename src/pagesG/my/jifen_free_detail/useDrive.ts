import { freeGift } from '@/components/points/records'
import { deviceUuid } from '@/platform/device'

/** How far a drive has come. */
const progress = { haveCut: '', syCut: '', cutPercent: 0, syPercent: '', expireTime: '' }

const gift = {
  ...progress,
  kid: 0,
  topimg: '',
  topbg: 'margin-top:-200upx;',
  title: '',
  tabtype: 1,
  name: '',
  thumb: '',
  tags: '',
  financial: '',
  headimg: '',
  nickname: '',
  /** The drive is under way ("have"), won ("success") or too late ("expire"), the gifts ran out first ("kcover"), or there is none ("noHave"). */
  kanjia: '',
  /** Whose it is: the reader's own ("isme"), or not. */
  user: '',
  /** Whether any of the gifts are left ("have"), or none ("over"). */
  kucun: '',
  house: { hid: 0, hname: '', price: '', distText: '', thumb: '', saleText: '', phone: '', url: '' },
  rules: { content: '', url: '', opentype: 'navigate' },
  other: [freeGift],
  share: { ...shareData, mini: false },
}

/** A gift and one drive for it: the viewer's own, or the one that a link with `kid` leads to. */
export function useDrive() {
  const page = usePageTools()
  const id = page.text('id', '0')
  const kid = page.text('kid')
  const { reply, state, makeSure } = useReply('/jifen.php', { ac: 'jifen_free_info', id, kid: kid || '0' }, { message: '', ...dataOrBare(gift) }, {
    found: reply => dataOf(reply).name,
    onReply(reply) {
      if (dataOf(reply).cutPercent > 0) runs.value++
      page.after(500, log.restart)
    },
  })
  const info = computed(() => dataOf(reply.value))
  const log = usePagedList(
    '/jifen.php',
    () => ({ ac: 'jifen_free_log', id, kid: info.value.kid }),
    { list: [{ headimg: '', nickname: '', create_time: '', tags: '' }], total_page: 0 },
    { auto: 'later', active: () => false },
  )

  /** Counts how often the bar has been run. */
  const runs = ref(0)
  const sharing = ref(false)
  /** From now on whatever is shared is a drive of one's own. */
  const drives = ref(false)
  const helped = ref<{ headimg: string; cut: string }>()

  function advance({ haveCut, syCut, cutPercent, syPercent, expireTime }: typeof progress) {
    Object.assign(info.value, { haveCut, syCut, cutPercent, syPercent, expireTime })
    runs.value++
    log.restart()
  }

  const may = () => loggedIn('登录之后邀请好友助力免费拿大奖，立即登录?', { title: '提示' })

  function openShare() {
    drives.value = true
    page.after(500, () => (sharing.value = true))
  }

  function get() {
    if (!may()) return
    showToastNone('分享给好友帮忙助力，精品好礼免费拿')
    openShare()
  }

  function askFriends() {
    if (!may()) return
    const { kanjia } = info.value
    if (kanjia === 'success') return showToastNone('该礼品已经助力成功，换个礼品吧', 3000)
    if (kanjia === 'have') showToastNone('该礼品正在助力中，赶紧分享给好友助力吧', 3000)
    if (kanjia === 'noHave') showToastNone('分享给好友帮忙助力，精品好礼免费拿')
    openShare()
  }

  /** Starts the user's own drive, or goes on with it; what is shared leads friends to it. */
  async function drive() {
    const started = await ask('/jifen.php', { act: 'freeShare', fid: id }, { ...outcome, ...progress, kid: 0, share: gift.share }, { busy: '...', mask: true })
    if (!tellOutcome(started, { success: '', ms: 3000 })) return
    const { share } = started
    const card = { id: wxAppId, path: `/pagesG/my/jifen_free_detail?id=${id}&kid=${started.kid}`, type: 0, webUrl: share.url }
    return { started, record: { ...share, miniProgram: share.miniProgram ?? (share.mini ? card : undefined) } }
  }

  let latest: Awaited<ReturnType<typeof drive>>
  const shareOf = computed(() => (drives.value ? async () => (latest = await drive())?.record : undefined))

  function shared() {
    if (!drives.value || !latest) return
    const { started } = latest
    // On a friend's page the figures are the friend's.
    if (started.cutPercent > 0 && !(kid && info.value.user === 'nome')) {
      info.value.kid = started.kid
      advance(started)
    }
    showToastNone(started.message, 3000)
  }

  const { submit: help, state: helping } = useSubmit(async () => {
    if (!loggedIn('登录之后才能帮好友助力，立即登录?', { title: '提示' })) return
    const reply = await ask(
      '/jifen.php',
      { act: 'freeCut', kid, uuid: deviceUuid(), idfa: getIdfa() },
      { ...outcome, ...progress, helpInfo: { headimg: '', cut: '' } },
    )
    if (!reply) void makeSure()
    if (!tellOutcome(reply, { success: '', ms: 3000 })) return
    helped.value = reply.helpInfo
    advance(reply)
  })

  return reactive({ info, state, log, runs, sharing, shareOf, shared, get, ask: askFriends, help, helping, helped, isShared: Boolean(kid) })
}

export type Drive = ReturnType<typeof useDrive>
