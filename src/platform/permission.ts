import { showModal } from './dialog'

export type PermissionName = 'call_phone' | 'photo_write' | 'camera' | 'album' | 'record' | 'location'

/** What a browser has to allow, by the names that iPhones and Android have for it. Everything else needs no permission there. */
const browserNames: Record<string, PermissionDescriptor['name']> = {
  camera: 'camera',
  record: 'microphone',
  location: 'geolocation',
  push: 'notifications',
  'android.permission.CAMERA': 'camera',
  'android.permission.RECORD_AUDIO': 'microphone',
  'android.permission.ACCESS_FINE_LOCATION': 'geolocation',
  'android.permission.POST_NOTIFICATIONS': 'notifications',
}

/** What the browser has told once it keeps up to date, so that the next touch needn't wait for it. */
const told: Partial<Record<string, PermissionStatus>> = {}

async function stateOf(permission: string): Promise<PermissionState> {
  const name = browserNames[permission]
  if (!name) return 'granted'
  try {
    return (told[name] ??= await navigator.permissions.query({ name })).state
  } catch {
    return 'prompt'
  }
}

/** Whether the client may use it. What the browser asks for itself counts as allowed until the user has refused it. */
export const askPermission = async (name: PermissionName) => (await stateOf(name)) !== 'denied'

/** Whether the user has allowed it already. */
export const isGranted = async (permission: string) => (await stateOf(permission)) === 'granted'

/** Where the user changes what the client may use. A browser can't be taken there, only its user told. */
export const openAppSettings = () => showModal({ title: '提示', content: '请在浏览器的网站设置中更改权限', showCancel: false })
