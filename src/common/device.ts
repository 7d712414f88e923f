import { advertisingId, deviceUuid, getSystemInfo, nativeStatusBarHeight, osName, packageInfo } from '@/platform/device'
import { askPermission } from '@/platform/permission'
import { dial } from '@/platform/phone'
import { appFields } from './api'
import { oneAtATime } from './oneAtATime'

const NO_ID = '00000000-0000-0000-0000-000000000000'

export const checkIos = () => osName === 'iOS'
/** The system's name in lower case. */
export const getPlatform = () => osName.toLowerCase()

/** The advertising identifier of an iPhone whose user allows it. */
export function getIdfa() {
  if (!checkIos()) return ''
  const { allowed, id } = advertisingId()
  return allowed ? (id && id !== NO_ID ? id : deviceUuid()) : ''
}

export const getDeviceId = () => getIdfa() || deviceUuid()

export function getStatusBarHeight() {
  const height = nativeStatusBarHeight()
  if (height > 0) return height
  const { statusBarHeight, safeAreaInsets } = getSystemInfo()
  return Math.max(0, statusBarHeight || safeAreaInsets.top)
}

/** Waits for phones that tell the height late; gives up after a second. */
export function waitStatusBarHeight(known: (height: number) => void) {
  let tries = 0
  const timer = setInterval(() => {
    const height = getStatusBarHeight()
    if (height > 0 || ++tries === 10) clearInterval(timer)
    if (height > 0) known(height)
  }, 100)
}

/** The measures of a page that draws its own header, in px. */
export function getSystemBase() {
  const sysInfo = { ...getSystemInfo(), statusBarHeight: getStatusBarHeight() }
  return { sysInfo, navBarHeight: 45, navBarWidth: sysInfo.windowWidth, navCenterHeight: 35, navGap: 5 }
}

/** The common fields for a request that doesn't go through the request sender. */
export const requestExtraParam = () => ({ ...appFields(), apiChannel: packageInfo.channel, deviceids: deviceUuid() })

/** Calls a number; the permission is asked for on the way. */
export function callPhone(number: string) {
  if (!number) return
  askPermission('call_phone')
  dial(number)
}

const records = oneAtATime()

/** Records a call; a second touch within a moment is the same one. */
export const recordCall = <Call>(call: Call, send: (call: Call) => unknown) => void records(call, async hold => {
  hold(1000)
  send(call)
})

/** What the package says of itself under a name; iPhones don't tell. */
export const getAppMeta = (key: string) =>
  (!checkIos() && document.querySelector<HTMLMetaElement>(`meta[name="${CSS.escape(key)}"]`)?.content) || ''
