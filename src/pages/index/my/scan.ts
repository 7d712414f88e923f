import { showModal } from '@/platform/dialog'
import { appEvents } from '@/frame/events'
import { openFromOutside } from '@/frame/outside'
import { scanCode } from '@/platform/scanner'
import { showToast } from '@/platform/toast'

/** What the app's own codes begin with, before their kind, a "|" and a value. */
const TAG = '[tandu]'

const carries = (text: string, mark: string) => text.toLowerCase().includes(mark)
/** The value stands only behind a marker that is written exactly; other codes have none. */
const valueOf = (text: string, kind: string) => text.split(`${TAG}${kind}|`)[1] ?? ''

const kinds: Record<string, (value: string) => void> = {
  url: value => void (/^(https?)?:\/\/\S/i.test(value) && push(address('/pagesA/index/webview_normal', { url: encoded(value) }))),
  active: doAction,
  app: value => void (value && push(value)),
  text: value => void (value && showModal({ title: '扫码结果', content: value, showCancel: false })),
}

/** The server acts on what a code tells it, for the user who has scanned it. */
async function doAction(value: string) {
  if (!value) return
  const acuid = loginUid()
  if (!acuid) return showToast('请登录后再继续操作!', { icon: 'error', duration: 3000 })
  const pairs = decryptStr(value).split('&').map(pair => pair.split('=', 2))
  const fields = Object.fromEntries(pairs.filter(([name, text]) => !isEmptys(name) && !isEmptys(text)))
  const reply = await ask('/user.php', { uid: undefined, ...fields, act: 'doScan', acuid }, { out: false, message: '' })
  if (!reply || reply.out) showToastNone(reply?.message ?? networkError, 5000)
  // It may have brought points.
  appEvents.emit('user-update', { update: true })
}

/** Scans one of the app's codes and does what it says. */
export async function doScan() {
  if (!(await mayUse('camera'))) return
  const text = await scanCode()
  if (!text) return showToastNone('识别失败!', 3000)
  if (!carries(text, TAG)) return showToastNone('该工具只支持Veranto特定二维码!', 3000)
  const kind = Object.keys(kinds).find(kind => carries(text, TAG + kind))
  if (kind) openFromOutside(() => kinds[kind]?.(valueOf(text, kind)))
}

/** Scans the code of a prize, which names the page that writes it off. */
export async function jiziHexiao() {
  if (!(await mayUse('camera'))) return
  const text = await scanCode({ album: true })
  if (!text) return showToastNone('二维码识别失败!', 3000)
  if (!carries(text, `${TAG}app`)) return showToastNone('请出示正确的核销二维码!', 3000)
  try {
    const page = decodeURIComponent(valueOf(text, 'app'))
    // This is what the scanner is for; any other page has been named by a stranger.
    if (/^\/pagesI\/jizi\/hexiao\?/.test(page)) push(page)
    else openFromOutside(() => push(page))
  } catch {
    // Such a code names no page.
  }
}
