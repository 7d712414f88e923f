import { onPageShow } from './pageEvents'

/** Runs when the page is back in front and this isn't what it was when the page was last there, such as who is logged in, or what day it is. */
export function whenChanged(what: () => unknown, run: () => void) {
  let known = what()
  onPageShow(() => {
    const before = known
    known = what()
    if (known !== before) run()
  })
}
