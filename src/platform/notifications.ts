/** Whether the phone shows the client's notifications; true where there are none to switch on. */
export const notificationsOn = () => !('Notification' in window) || Notification.permission === 'granted'

/** Where the user switches them on. A browser has no such page to open, but asks. */
export const openNotificationSettings = async () => void ('Notification' in window && (await Notification.requestPermission()))
