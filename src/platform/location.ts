import { settings } from '@/settings'
import { loadCode } from './code'

export interface Place {
  longitude: number
  latitude: number
}

const precise = { enableHighAccuracy: true, timeout: 10_000, maximumAge: 30_000 }

/** Browsers know their place on the world's grid; maps here are drawn on the national one, some hundred metres off. */
async function onMap({ coords }: GeolocationPosition): Promise<Place> {
  const { default: gcoord } = await loadCode(() => import('gcoord'))
  const [longitude, latitude] = gcoord.transform([coords.longitude, coords.latitude], gcoord.WGS84, gcoord.GCJ02)
  return { longitude, latitude }
}

/** Asks the phone where it is; undefined when the user or the phone won't tell. */
export async function findPlace(): Promise<Place | undefined> {
  if (settings.trialPlace) return settings.trialPlace
  return new Promise(resolve => navigator.geolocation.getCurrentPosition(
    position => resolve(onMap(position).catch(() => undefined)),
    () => resolve(undefined),
    precise,
  ))
}

/** Tells where the phone is whenever it has moved, if the user has allowed that before: nobody is asked. Ends with the signal. */
export async function followPlace(tell: (place: Place) => void, signal: AbortSignal) {
  if (settings.trialPlace) return tell(settings.trialPlace)
  const permission = await navigator.permissions?.query({ name: 'geolocation' }).catch(() => undefined)
  if (permission?.state !== 'granted' || signal.aborted) return
  const watch = navigator.geolocation.watchPosition(position => void onMap(position).then(tell, () => {}), undefined, precise)
  signal.addEventListener('abort', () => navigator.geolocation.clearWatch(watch))
}
