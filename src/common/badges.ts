import { clearNotifications, getBadgeNumber, setBadgeNumber } from '@/platform/push'
import { hideTabDot, removeTabBadge, setTabBadge, showTabDot } from '@/frame/tabBar'
import { mesBadgeIndex, myDotIndex } from './constants'
import { checkIos } from './device'

/** Shows the number of unread messages on the message tab. */
export function setTabBarBadge(count: number | string) {
  const whole = Math.trunc(Number(count)) || 0
  if (whole > 0) setTabBadge(mesBadgeIndex, whole > 99 ? '99+' : String(count))
  else removeTabBadge(mesBadgeIndex)
}

/** A dot on the me tab tells of news from customers. */
export const setCustomerDot = (count: number | string) => (Math.trunc(Number(count)) > 0 ? showTabDot : hideTabDot)(myDotIndex)

/** Clears the number on the app's icon and the app's notifications. */
export function clearPushBadge(force = false) {
  if (!force && !(checkIos() && getBadgeNumber() === 0)) return
  setBadgeNumber(0)
  clearNotifications()
}
