import { showToastNone } from '@/common/messages'
import { showLoading } from '@/platform/toast'
import { usePageTimers } from './usePageTimers'

/** For how long a layer waits for its picture, in ms. One that comes later is there for the next touch. */
const PATIENCE = 20_000

/**
 * The picture of a layer that begins with the touch that sets `show`: fetched once, after which the layer has it. Where there
 * is none the layer goes, and its user reads why; the late failure of an earlier try changes nothing.
 */
export function useFetchedPicture(show: Ref<boolean>, fetch: () => Promise<string | undefined>, texts: () => { busy: string; failed: string }) {
  const { after } = usePageTimers()
  const picture = ref('')
  let tries = 0

  watch(show, async on => {
    if (!on || picture.value) return
    const mine = ++tries
    const hide = showLoading(texts().busy)
    // An earlier try may bring it, and the layer may go meanwhile.
    watch([picture, show], hide, { once: true })
    const fetched = fetch().then(came => void (picture.value ||= came ?? ''))
    await Promise.race([fetched, new Promise<void>(end => after(PATIENCE, end))])
    hide()
    if (picture.value || !show.value || mine !== tries) return
    showToastNone(texts().failed, 3000)
    show.value = false
  }, { immediate: true })

  return picture
}
