import { packageInfo } from '@/platform/device'
import { settings } from '@/settings'

/** The product's name inside texts. */
export const appName = 'Veranto'
/** By `staticUrl` others find a picture, such as that of a share. Pages name theirs by the path, "/static/…". */
export const { serverUrl, staticUrl } = settings
export const apiUrl = serverUrl
/** The app's logo, also the picture of everything that is shared without one. */
export const appLogo = `${staticUrl}/img/logoc2025.png`
export const apiVersionCode = packageInfo.versionCode
/** The maker's mini program. */
export const wxAppId = settings.miniProgramId
/** Height of a custom title bar in px. */
export const titleBarHeightMy = 59
/** Groups of users, `user_group`. */
export const [RESIDENT, AGENT, CONSULTANT] = [3, 5, 9]
/** The tab that carries the unread badge. */
export const mesBadgeIndex = 2
/** The tab that carries the dot for news from customers. */
export const myDotIndex = 3
export const staticDir = () => staticUrl
