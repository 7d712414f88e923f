import { findRoute } from '../routes'
import { copyText } from './clipboard'
import { push } from './stack'
import { showToast } from './toast'

export type ShareService = 'sys' | 'wx' | 'wxq' | 'qq' | 'weibo'

export interface MiniProgramCard {
  id: string
  path: string
  type: number
  webUrl: string
}

export interface ShareContent {
  title: string
  desc?: string
  url?: string
  img?: string
  miniProgram?: MiniProgramCard
}

const places = { wx: '微信好友', wxq: '微信朋友圈', qq: 'QQ', weibo: '微博' }

/** Hands something to a messaging app or to the phone's own share sheet; true when it was shared, and nothing when the user thought better of it. */
export async function shareTo(service: ShareService, content: ShareContent): Promise<boolean | undefined> {
  if (service === 'sys') return shareBySystem(content)
  const { tryOut } = await import('./trial')
  return tryOut({
    title: `分享到${places[service]}`,
    note: '试用版不会真正发出，请选择分享的结果',
    card: content,
    outcomes: [{ text: '分享成功', outcome: true }, { text: '分享失败', outcome: false }],
  })
}

async function shareBySystem({ title, url }: ShareContent) {
  try {
    if (navigator.share) return await navigator.share({ title, text: title, url }).then(() => true)
  } catch {
    return false
  }
  const copied = await copyText(`${title} ${url ?? ''}`.trim())
  if (copied) await showToast('链接已复制')
  return copied
}

/** Opens the maker's mini program at one of its pages. It has the client's own pages, so one of them can stand in. */
export async function launchMiniProgram({ path = '' }: { id: string; path?: string }): Promise<void> {
  const { tryOut } = await import('./trial')
  const known = findRoute(path.split('?')[0]?.replace(/^\//, '') ?? '')
  const here = await tryOut({
    title: '打开小程序',
    note: `试用版不会离开本应用：${path || '小程序首页'}`,
    outcomes: [...(known ? [{ text: '在本应用中查看', outcome: true }] : []), { text: '知道了', outcome: false }],
  })
  if (here) push(path)
}
