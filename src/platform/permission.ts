export type PermissionName = 'call_phone' | 'photo_write' | 'camera' | 'album' | 'record' | 'location'

const asked = { camera: 'camera', record: 'microphone', location: 'geolocation' } as const

/** Whether the client may use it. What the browser asks for itself counts as allowed until the user has refused it. */
export async function askPermission(name: PermissionName) {
  if (name === 'call_phone' || name === 'photo_write' || name === 'album') return true
  try {
    const { state } = await navigator.permissions.query({ name: asked[name] })
    return state !== 'denied'
  } catch {
    return true
  }
}
