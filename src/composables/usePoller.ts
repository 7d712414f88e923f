import { usePageTimers } from './usePageTimers'

/**
 * Asks every few seconds how one thing stands, also while another page covers this one, until it is stopped or the page is
 * closed. An answer may come late: `onReply` gets the thing that was asked about, and whether no other has been started since.
 */
export function usePoller<Thing, Reply>(ask: (thing: Thing) => Promise<Reply | undefined>, onReply: (reply: Reply, thing: Thing, isLast: boolean) => void, ms = 5000) {
  const { every, isClosed } = usePageTimers()
  let stop = () => {}
  let run = 0

  function start(thing: Thing) {
    stop()
    const mine = ++run
    stop = every(ms, 'unload', async () => {
      const reply = await ask(thing)
      if (reply !== undefined && !isClosed()) onReply(reply, thing, mine === run)
    })
  }

  return { start, stop: () => stop() }
}
