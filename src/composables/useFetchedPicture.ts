import { showToastNone } from '@/common/messages'

/**
 * The picture of a layer that begins with the touch that sets `show`: fetched once, after which the layer has it. Where there
 * is none the layer goes, and its user reads why; the late failure of an earlier try changes nothing.
 */
export function useFetchedPicture(show: Ref<boolean>, fetch: () => Promise<string | undefined>, failed: () => string) {
  const picture = ref('')
  let tries = 0

  watch(show, async on => {
    if (!on || picture.value) return
    const mine = ++tries
    const came = await fetch()
    picture.value ||= came ?? ''
    if (picture.value || !show.value || mine !== tries) return
    showToastNone(failed(), 3000)
    show.value = false
  }, { immediate: true })

  return picture
}
