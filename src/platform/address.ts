import { watch } from 'vue'
import { pageAddress, relaunch, stack, switchTab, topPage } from './stack'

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
 * Keeps the address of the page on top after "#", and turns the browser's back button into the phone's back key, whose
 * function tells whether the client stays open:
 * one entry of the browser's history, the door, always lies in front of the client's own, and stepping back onto it is the key.
 * The client then steps forward again. It doesn't add a new entry: browsers pass over entries that no touch has led to,
 * so a second press of the key would leave the client.
 */
export function followAddress(pressBackKey: () => boolean) {
  let typed = ''
  let entering = false

  function write() {
    const page = topPage()
    if (history.state?.client) return page && history.replaceState({ client: true }, '', `#${pageAddress(page)}`)
    if (!entering) history.forward()
    entering = true
  }

  // A client that was loaded again has its door already.
  if (!history.state?.client) {
    history.replaceState({ door: true }, '')
    history.pushState({ client: true }, '')
  }
  watch(stack, write, { immediate: true, flush: 'sync' })
  watch(() => topPage()?.query, write, { flush: 'sync' })

  window.addEventListener('popstate', ({ state }) => {
    entering = false
    if (!state) {
      // Somebody typed another address. It is opened once the browser has stepped back from it.
      typed = openedAddress()
      return history.back()
    }
    if (typed) {
      if (state.door) history.pushState({ client: true }, '')
      if (!switchTab(typed)) relaunch(typed)
      typed = ''
    } else if (state.door && !pressBackKey()) return history.back()
    write()
  })
}
