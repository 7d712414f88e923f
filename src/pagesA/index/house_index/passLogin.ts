import type { gated } from './records'

/** Goes on with what was touched. One that needs a login asks for it first, in its own words, and comes back here or goes on to `gourl`. */
export function passLogin({ havelogin, loginalert }: typeof gated, go: () => void, gourl?: string) {
  if (!havelogin || !loginalert || loggedIn(loginalert, { gourl })) go()
}
