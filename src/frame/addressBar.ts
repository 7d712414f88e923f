import { watch } from 'vue'
import { onceDrawn } from './onceDrawn'
import { openFromOutside } from './outside'
import { pageAddress, relaunch, stack, switchTab, topPage } from './stack'

/** What a browser escapes in an address by itself. An escape that a page wrote stays one. */
const BY_BROWSER = /(%[89a-f][0-9a-f])+|%20|%22|%3[ce]|%60/gi

/** The address of a page of the client that stands in a web address after "#", or nothing. */
export function pageAfterHash(hash: string) {
  return hash.slice(1).replace(BY_BROWSER, escapes => {
    try {
      return decodeURIComponent(escapes)
    } catch {
      return escapes
    }
  })
}

/** The page that the browser was opened with. */
export const openedAddress = () => pageAfterHash(location.hash)

/**
 * How many entries the browser's history had after the client's last one. A link that the user follows in a web page within
 * the client adds another; its frame notes that, too, since a long history grows no more.
 */
let known = 0
export const noteFollowedLink = () => void (known = 0)

/**
 * Keeps the address of the page on top after "#", and turns the browser's back button into the phone's back key, whose
 * function tells whether the client stays open: the client rests on one entry of the browser's history, and a step back
 * from there is the key. The client then steps forward again.
 *
 * Browsers pass over entries that nobody has touched, so the one below must have been. That's why the first touch adds an
 * entry, and so does the first after a link that was followed in a web page: the key would step back in there.
 */
export function followAddress(pressBackKey: () => boolean) {
  let typed = ''
  let leaving = false
  /** Where the client rests, and where the browser is, counted from the client's first entry. */
  let rest: number
  let at: number

  function write() {
    const page = topPage()
    if (page && at === rest) history.replaceState(history.state, '', `#${pageAddress(page)}`)
  }

  function add(touched: boolean) {
    rest = ++at
    history.pushState({ client: at, touched }, '')
    known = history.length
  }

  // A client that was loaded again has its entries already.
  if (typeof history.state?.client !== 'number') history.replaceState({ client: 0 }, '')
  rest = at = history.state.client
  if (!at) add(false)
  write()
  // A page that stays may get another address, too. Browsers take their time to note it, so the page is shown first.
  watch([stack, () => topPage()?.query], () => onceDrawn(write), { flush: 'sync' })

  function leave() {
    leaving = at > 0
    history.go(-at || -1)
  }

  window.addEventListener(
    'click',
    () => {
      leaving = false
      if (at === rest && (!history.state?.touched || history.length !== known)) add(true)
    },
    true,
  )

  window.addEventListener('popstate', ({ state }) => {
    if (typeof state?.client !== 'number') {
      // Somebody typed another address. It is opened once the browser has stepped back from it.
      typed = openedAddress()
      return history.back()
    }
    const pressed = state.client < at
    at = state.client
    if (typed) {
      rest = at
      openFromOutside(() => switchTab(typed) || relaunch(typed))
      typed = ''
    } else if (leaving || (pressed && !pressBackKey())) {
      rest = at
      return leave()
    }
    if (at < rest) history.go(rest - at)
    else write()
  })
}
