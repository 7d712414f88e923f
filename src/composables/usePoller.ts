import { onPageUnload } from './pageEvents'
import { usePageTimers } from './usePageTimers'

/**
 * Asks every few seconds how one thing stands, also while another page covers this one, until it is stopped or the page is
 * closed. An answer may come late: `onReply` gets the thing that was asked about, and whether it is still the one watched.
 */
export function usePoller<Thing, Reply>(ask: (thing: Thing) => Promise<Reply | undefined>, onReply: (reply: Reply, thing: Thing, watched: boolean) => void, ms = 5000) {
  const { every } = usePageTimers()
  let stopTimer = () => {}
  let run = 0
  let closed = false
  onPageUnload(() => (closed = true))

  function stop() {
    run++
    stopTimer()
  }

  function start(thing: Thing) {
    stop()
    const mine = run
    stopTimer = every(ms, 'unload', async () => {
      const reply = await ask(thing)
      if (reply !== undefined && !closed) onReply(reply, thing, mine === run)
    })
  }

  return { start, stop }
}
