import { appConfig } from '../appConfig'
import { column } from '../frame/column'
import { isTabRoute, stack } from '../frame/stack'
import { getStorage, setStorage } from './storage'
import { tabBar } from '../frame/tabBar'

const agent = navigator.userAgent
const isIos = /iPhone|iPad|iPod/.test(agent) || (/Macintosh/.test(agent) && navigator.maxTouchPoints > 1)

/** "iOS" or "Android" on a phone; a desktop is none of them. */
export const osName = isIos ? 'iOS' : /Android/.test(agent) ? 'Android' : 'h5'

/** What the phone says of itself and of the installed package. */
export const packageInfo = {
  appid: 'com.veranto.norvale',
  version: appConfig.versionName,
  versionCode: appConfig.versionCode,
  channel: appConfig.channel,
  origin: 'web',
}

/** An identifier of this installation that stays the same. */
export function deviceUuid() {
  const known = getStorage('deviceUuid')
  if (known) return known
  const uuid = [...crypto.getRandomValues(new Uint8Array(16))].map(byte => byte.toString(16).padStart(2, '0')).join('')
  setStorage('deviceUuid', uuid)
  return uuid
}

const cssLength = (name: string) => parseFloat(getComputedStyle(document.documentElement).getPropertyValue(name)) || 0

let statusBar: number | undefined
window.addEventListener('resize', () => (statusBar = undefined))

/**
 * The band that the phone draws its clock in: the notch's, or that of a phone without one. It is measured once, since in the
 * midst of a page's opening that would reckon all styles.
 */
export const nativeStatusBarHeight = () => (statusBar ??= Math.max(cssLength('--safe-top'), 20))

export function getSystemInfo() {
  const { clientWidth: width, clientHeight: height } = column()
  const onTab = tabBar.shown && isTabRoute(stack.at(-1)?.route ?? '')
  const safeBottom = cssLength('--safe-bottom')
  const osVersion = /(?:Android|OS) ([\d._]+)/.exec(agent)?.[1]?.replaceAll('_', '.') ?? ''
  return {
    deviceId: deviceUuid(),
    deviceBrand: isIos ? 'apple' : '',
    deviceModel: /Android[^;]*; ([^;)]+)/.exec(agent)?.[1] ?? (isIos ? 'iPhone' : 'PC'),
    pixelRatio: window.devicePixelRatio,
    screenWidth: width,
    screenHeight: height,
    windowWidth: width,
    windowHeight: height - (onTab ? 50 + safeBottom : 0),
    statusBarHeight: nativeStatusBarHeight(),
    safeAreaInsets: { top: cssLength('--safe-top'), bottom: safeBottom },
    platform: osName.toLowerCase(),
    osName,
    osVersion,
    system: `${osName} ${osVersion}`.trim(),
  }
}

/** The advertising identifier where the phone gives one; a browser doesn't. */
export const advertisingId = (): { allowed: boolean; id: string } => ({ allowed: false, id: '' })
