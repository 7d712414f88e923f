import { watch } from 'vue'
import { back, pageAddress, relaunch, stack, switchTab, topPage } from './stack'

/** What a browser escapes in an address by itself. An escape that a page wrote stays one. */
const BY_BROWSER = /(%[89a-f][0-9a-f])+|%20|%22|%3[ce]|%60/gi

/** The address that the browser was opened with: a page of the client after "#", or nothing. */
export function openedAddress() {
  return location.hash.slice(1).replace(BY_BROWSER, escapes => {
    try {
      return decodeURIComponent(escapes)
    } catch {
      return escapes
    }
  })
}

/**
 * Keeps the address of the page on top after "#", and turns the browser's back button into the phone's back key:
 * one entry of the browser's history, the door, always lies in front of the client, and stepping back onto it is the key.
 */
export function followAddress() {
  let typed = ''

  function write() {
    const page = topPage()
    if (!page) return
    const address = `#${pageAddress(page)}`
    if (history.state?.client) history.replaceState({ client: true }, '', address)
    else history.pushState({ client: true }, '', address)
  }

  // A client that was loaded again has its door already.
  if (!history.state?.client) history.replaceState({ door: true }, '')
  watch(stack, write, { immediate: true, flush: 'sync' })

  window.addEventListener('popstate', ({ state }) => {
    if (!state) {
      // Somebody typed another address. It is opened once the browser has stepped back from it.
      typed = openedAddress()
      return history.back()
    }
    if (typed) {
      if (!switchTab(typed)) relaunch(typed)
      typed = ''
    } else if (state.door && !back(1, true)) return history.back()
    write()
  })
}
