import { findRoute } from '../routes'
import { settings } from '../settings'
import { copyText } from './clipboard'
import { localFile } from './localFile'
import { pageAddress, push, switchTab, topPage } from '../frame/stack'
import { showToast } from './toast'
import { hasService, tryOut } from './trial'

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

/**
 * Hands something to a messaging app, which the phone's own share sheet offers where there is no trial, or to that sheet; true when it was
 * shared, and nothing when the user thought better of it.
 */
export async function shareTo(service: ShareService, content: ShareContent): Promise<boolean | undefined> {
  if (service === 'sys' || !settings.trial) return shareBySystem(content)
  return tryOut({
    title: `分享到${places[service]}`,
    note: '试用版不会真正发出，请选择分享的结果',
    card: content,
    outcomes: [{ text: '分享成功', outcome: true }, { text: '分享失败', outcome: false }],
  })
}

/** The picture of what has a link only stands beside it; one without a link is itself what is shared. */
async function shareBySystem({ title, img, miniProgram, url = miniProgram?.webUrl }: ShareContent) {
  try {
    const files = url || !img ? undefined : [await pictureFile(img)]
    if (files && !navigator.canShare?.({ files })) return false
    if (navigator.share) return await navigator.share({ title, text: title, url, files }).then(() => true)
  } catch (error) {
    return error instanceof Error && error.name === 'AbortError' ? undefined : false
  }
  if (!(await copyText(`${title} ${url ?? ''}`.trim()))) return false
  await showToast(url ? '链接已复制' : '内容已复制')
  // Whoever asked may tell something, too.
  await new Promise(resolve => setTimeout(resolve, 1500))
  return true
}

async function pictureFile(path: string) {
  const file = await localFile(path)
  return new File([file], `Veranto.${file.type.replace(/.*\/|\+.*/g, '')}`, { type: file.type })
}

const openHere = (path: string) => switchTab(path) || push(path)

/** Opens the maker's mini program at one of its pages. It has the client's own pages, so one of them can stand in. */
export async function launchMiniProgram({ path = '' }: { id: string; path?: string }): Promise<void> {
  if (!settings.trial) {
    const isHere = pageAddress(topPage()!) === path
    if (isHere || !openHere(path)) hasService('微信小程序')
    return
  }
  const known = findRoute(path.split('?')[0]?.replace(/^\//, '') ?? '')
  const here = await tryOut({
    title: '打开小程序',
    note: `试用版不会离开本应用：${path || '小程序首页'}`,
    outcomes: [...(known ? [{ text: '在本应用中查看', outcome: true }] : []), { text: '知道了', outcome: false }],
  })
  if (here) openHere(path)
}
