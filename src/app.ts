import { clearPushBadge } from './common/badges'
import { doRequest } from './common/api'
import { getNowStr } from './common/format'
import { globalData } from './common/globalData'
import { getLoginUser } from './common/loginUser'
import { pressBackKey } from './common/navigation'
import { followAddress, openedAddress } from './frame/addressBar'
import { loadPatiently } from './platform/code'
import { closeSplash, followLaunches, followShows, launchInfo, lockPortrait, onAppHide, onAppShow, readLaunch, showApp } from './platform/launch'
import { onceDrawn } from './frame/onceDrawn'
import { openFromOutside } from './frame/outside'
import { push, relaunch, switchTab, topPage } from './frame/stack'
import { getStorage, storageWorks } from './platform/storage'
import { onMidButton } from './frame/tabBar'

const HOME = '/pages/index/index'

/**
 * The page that the address names, alone; else the launch ad, or the guide as long as it hasn't been seen. A phone that
 * can't tell whether it has been seen shows the home.
 */
function openFirstPage() {
  const asked = openedAddress()
  if (asked && openFromOutside(() => relaunch(asked))) return
  const start = getStorage('startupFlag') === 'true' ? 'pages/index/startad' : 'pages/index/startup'
  const byPush = start === 'pages/index/startad' && launchInfo.launcher === 'push'
  const straightHome = byPush || !storageWorks()
  relaunch(straightHome ? HOME : `/${start}`)
}

/** The page of the launch link that brought the client to the front, if one did. */
function openLinkedPage() {
  const [, page] = launchInfo.arguments.replace('tandu://', '').replace('qelm://', '').split('url=')
  if (page) openFromOutside(() => push(page))
}

function closeVisit() {
  const vsid = globalData.userVisitLastId
  if (vsid) doRequest({ url: '/visits.php', method: 'POST', data: { act: 'updateVisit', vsid, time: getNowStr() } })
}

/** Once, before anything is drawn. */
export function startApp() {
  const { uid } = getLoginUser()
  const launch = readLaunch()
  lockPortrait()
  openFirstPage()
  onMidButton(() => push('/pages/index/pub', 'slide-in-bottom'))

  onAppShow(openLinkedPage)
  onAppShow(() => clearPushBadge(true))
  onAppHide(closeVisit)
  showApp(launch.link)
  followShows()
  followLaunches(page => openFromOutside(() => switchTab(page) || push(page)))
  followAddress(pressBackKey)

  // Slow code has a way back of its own below.
  setTimeout(closeSplash, 3000)
  // What no page needs waits for the first one, as long as that may still come.
  const longEnough = new Promise(resolve => setTimeout(resolve, 10_000))
  Promise.race([topPage()?.ready, longEnough]).then(() => {
    requestAnimationFrame(closeSplash)
    onceDrawn(async () => {
      const services = await loadPatiently(() => import('./app/services'))
      services?.startServices(uid, launch.push)
    })
  })
}
