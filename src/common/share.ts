import { shareTo, type MiniProgramCard } from '@/platform/share'
import { settings } from '@/settings'
import { ask, outcome } from './ask'
import { appLogo, wxAppId } from './constants'
import { asCame, optional } from './fill'
import { handOn } from './handOn'
import { showToastNone, showToastSuccess } from './messages'
import { jifenTask } from './points'

/** The shape of the share record in a reply. What it lacks reads as the app's own. */
export const shareData = {
  title: '',
  desc: '',
  img: '',
  url: '',
  miniProgram: optional({ id: '', path: '', type: 0, webUrl: '' }),
  /** Whether a mini-program card may be made; pages tell 0, false and absent apart. */
  wxapp: asCame,
  jifenTask: optional(jifenTask),
}

export type ShareRecord = Partial<typeof shareData>

const ABOUT = '在Norvale,找房先看VerantoAPP,全面满足你找房需求!'

/** What is shared where a record says nothing: the app itself. */
export const shareDefault = { title: ABOUT, desc: ABOUT, img: appLogo, url: settings.shareDefault }

export interface ShareOptions {
  /** "sys", "wx" (a chat), "wxq" (the timeline), "qq", "weibo"; anything else is a chat. */
  type: string
  title: string
  desc?: string
  url?: string
  img?: string
  miniProgram?: MiniProgramCard
  success?: () => void
  fail?: () => void
}

/** Hands a share to the phone. The system's own sheet doesn't tell how it went, and whoever thinks better of it reads nothing. */
export async function commonShare({ type, title, desc = '', url, img, miniProgram, success, fail }: ShareOptions) {
  if (type === 'sys') return void shareTo('sys', { title, url, img })
  const picture = img || appLogo
  const shared =
    type === 'wx' && miniProgram ? await shareTo('wx', { title, img: picture, miniProgram })
      : type === 'qq' ? await shareTo('qq', { title, desc: desc && desc !== 'undefined' ? desc : title, url, img: picture })
        : await shareTo(type === 'wxq' || type === 'weibo' ? type : 'wx', { title, desc, url, img: picture })
  if (shared) success?.()
  else if (shared === false) fail?.()
}

/** Shares a page's record and tells the user how it went; the functions are for what comes after. */
export function doShare(type: string, record: ShareRecord = {}, success?: () => void, fail?: () => void, card?: MiniProgramCard) {
  const miniProgram = record.miniProgram ?? card
  return commonShare({
    type,
    title: record.title || shareDefault.title,
    desc: record.desc || shareDefault.desc,
    url: record.url || shareDefault.url,
    img: record.img || shareDefault.img,
    miniProgram: miniProgram?.path ? miniProgram : undefined,
    success() {
      showToastSuccess('分享成功')
      success?.()
    },
    fail() {
      showToastNone('分享失败')
      fail?.()
    },
  })
}

/** The mini-program card for a share, unless its record forbids one. `path` is the page inside the mini program. */
export const getMiniProgramObject = (record: ShareRecord, path = '/pages/index/index'): MiniProgramCard | undefined =>
  record.wxapp === false ? undefined : { id: wxAppId, path, type: 0, webUrl: record.url || settings.shareDefault }

/** Records a share on the server: "house", "used_house" or "user_content", and where it was shared. */
export const commonSetShareLog = (obj_type = '', obj_id: number | string = '0', obj_page = '', onReply?: (reply: typeof outcome) => void) =>
  handOn(ask('/comActive.php', { act: 'setShareLog', obj_type, obj_id, obj_page }, outcome), onReply)
