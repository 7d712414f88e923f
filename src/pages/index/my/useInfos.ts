import { adItem } from '@/components/rows/records'
import { installSource } from '@/platform/attribution'
import { deviceUuid } from '@/platform/device'
import { appEvents } from '@/frame/events'
import { menu1, menu2, menuEntry, topmenu } from './builtInMenus'

const infos = {
  nickname: '注册/登录',
  headimg: '/static/my/user.png',
  jifenGroup: 'Lv.1',
  activeCount: '0',
  jifenCount: '0',
  userAssets_ext: '0',
  userAssets_pro: '0',
  jifenIcon: '/static/my/qy/lv1.png',
  jifenTips: '您有积分待领取',
  signShow: false,
  signName: '每日打卡',
  signDesc: '签到得积分',
  signIco: '',
  signUrl: '/pagesG/my/jifen_qiandao',
  lotteryShow: false,
  lotteryName: '幸运大转盘',
  lotteryDesc: '积分抽大奖',
  lotteryIco: '',
  lotteryUrl: '/pagesG/my/jifen_lottery',
  /** "new" on a phone that has the app for the first time. */
  install: '',
  /** 0 as long as the gift for new installs hasn't been taken. */
  ditui: 1,
  dituiDesc: '',
  dituiAlter: '',
  topmenu: standingList(menuEntry, topmenu),
  menu1: standingList(menuEntry, menu1),
  menu2: standingList(menuEntry, menu2),
  adSlide: [adItem],
  cardSpecialMenu: false,
  jizihexiao: false,
  home_entry: { name: '', url: '' },
  customerbadge: 0,
  status: '',
}

export type Infos = typeof infos

/** Without an answer the user has the name and the picture that the login brought. */
function defaults(): Infos {
  const { uid, nickname, headimg } = getLoginUser()
  return uid ? { ...infos, nickname: nickname || '我的账号', headimg: headimg || infos.headimg } : infos
}

/** Until an answer comes nobody knows what the user has. */
const unknown = (): Infos => ({ ...fill(defaults(), {}), jifenGroup: '', activeCount: '', jifenCount: '', userAssets_ext: '', userAssets_pro: '' })

/** What the me tab shows of its user, anew at every show; the built-in record when nobody is logged in. */
export function useInfos() {
  const record = ref(unknown())
  const login = ref(checkLogin())
  const { state, follow } = useReplyState(() => void getUserInfo())
  /** The first answer is there, or won't come: from now on the page holds still. */
  const settled = ref(false)
  const { channel, invite_uid } = installSource()
  let run = 0
  let shownTo = loginUid()

  async function getUserInfo(): Promise<void> {
    const mine = ++run
    const uid = loginUid()
    if (shownTo !== uid) record.value = unknown()
    shownTo = uid
    login.value = checkLogin()
    const fields = { ac: 'infos', uid, channel, invite_uid: invite_uid || 0, uuid: deviceUuid(), idfa: getIdfa() }
    // A refusal tells nothing of what the user has.
    const reply = await follow(ask('/user.php', fields, defaults()).then(reply => (reply?.status === 'error' ? undefined : reply)))
    if (mine !== run) return
    settled.value = true
    // Somebody has logged in or out since; a login tells so before it is done.
    if (uid !== loginUid()) return getUserInfo()
    if (!reply) return
    if (uid && ['0', '2'].includes(reply.status)) {
      setLoginUser()
      return getUserInfo()
    }
    record.value = reply
    setCustomerDot(reply.customerbadge)
  }

  getUserInfo()
  onPageShow(getUserInfo)
  onUnmounted(appEvents.on('user-update', ({ update }) => update && getUserInfo()))
  onUnmounted(
    appEvents.on('user-exit', ({ exit }) => {
      if (!exit) return
      record.value = fill(infos, {})
      shownTo = 0
      login.value = false
    }),
  )

  return { record, login, settled, state }
}
