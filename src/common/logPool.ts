import { deviceUuid } from '@/platform/device'
import type { Fields } from '@/platform/http'
import { ask, outcome } from './ask'

/** Tells the portal which page about shared areas somebody looks at, or what of it; gives nothing when it didn't hear. */
export const logPool = (url: string, about: Fields) =>
  ask('/house_pool.php', { act: 'saveVisit', type: 1, hid: 0, loudong: '', url: encodeURIComponent(url), deviceid: deviceUuid(), ...about }, outcome)
