import { findPlace, followPlace, type Place } from '@/platform/location'

/** Where the user is, shown as soon as the client may know it. `locate` asks for it. */
export function useOwnPlace() {
  const place = shallowRef<Place>()
  const gone = new AbortController()
  /** What the phone tells by itself. Whoever stands still waits in vain for anything newer. */
  let latest: Place | undefined
  const follow = () => followPlace(now => (latest = place.value = now), gone.signal)

  async function locate() {
    const found = latest ?? await findPlace()
    if (!found) return
    if (!place.value) follow()
    // Not every browser says that it may be followed from now on.
    place.value = found
    return found
  }

  follow()
  onUnmounted(() => gone.abort())
  return { place, locate }
}
