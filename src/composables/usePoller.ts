import { usePageTimers } from './usePageTimers'

/**
 * Asks every few seconds how one thing stands, also while another page covers this one, until it is stopped or the page is
 * closed. An answer may come late: `onReply` gets the thing that was asked about, and whether no other has been started since.
 */
export function usePoller<Thing, Reply>(
  ask: (thing: Thing) => Promise<Reply | undefined>,
  onReply: (reply: Reply, thing: Thing, isLast: boolean) => void,
  ms = 5000,
) {
  const { every, isClosed } = usePageTimers()
  let cancel = () => {}
  let question: (() => Promise<void>) | undefined
  let run = 0
  /** What is asked from now on needs only one answer. */
  let ending = false

  function stop() {
    cancel()
    question = undefined
  }

  function start(thing: Thing) {
    stop()
    ending = false
    const mine = ++run
    question = async () => {
      // One that went out before may know less.
      const ends = ending
      const reply = await ask(thing)
      if (reply === undefined || isClosed()) return
      onReply(reply, thing, mine === run)
      if (ends && mine === run) stop()
    }
    cancel = every(ms, 'unload', question)
  }

  return {
    start,
    stop,
    /** Asks for a last answer, now, unless it has been stopped before; as long as none comes it goes on. */
    async end() {
      ending = true
      await question?.()
    },
  }
}
