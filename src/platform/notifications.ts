import { openAppSettings } from './permission'

/** Whether the phone shows the client's notifications; true where there are none to switch on. */
export const notificationsOn = () => !('Notification' in window) || Notification.permission === 'granted'

/** Where the user switches them on and off. A browser asks the first time, and has its own place afterwards. */
export async function openNotificationSettings() {
  if ('Notification' in window && Notification.permission === 'default') await Notification.requestPermission()
  else await openAppSettings()
}
