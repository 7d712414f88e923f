import { watch } from 'vue'
import { back, pageAddress, relaunch, stack, switchTab, topPage } from './stack'

/** The address that the browser was opened with: a page of the client after "#", or nothing. */
export const openedAddress = () => decodeURI(location.hash).replace(/^#/, '')

/**
 * Keeps the address of the page on top after "#", and turns the browser's back button into the phone's back key:
 * one entry of the browser's history always lies in front of the client, and stepping back onto it is the key.
 */
export function followAddress() {
  const write = () => history.replaceState({ client: true }, '', `#${pageAddress(topPage()!)}`)

  history.replaceState({ door: true }, '')
  history.pushState({ client: true }, '')
  watch(stack, pages => pages.length && write(), { immediate: true, flush: 'sync' })

  window.addEventListener('popstate', ({ state }) => {
    if (state?.client) return
    if (state?.door) {
      const stayed = back(1, true)
      if (!stayed) return history.back()
      history.pushState({ client: true }, '')
      return write()
    }
    // Somebody typed another address.
    const address = openedAddress()
    if (!switchTab(address)) relaunch(address)
    write()
  })
}
