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
  /** Tells whether an answer has come. */
  let question: (() => Promise<boolean>) | undefined
  let run = 0

  function stop() {
    cancel()
    question = undefined
  }

  function start(thing: Thing) {
    stop()
    const mine = ++run
    question = async () => {
      const reply = await ask(thing)
      if (reply !== undefined && !isClosed()) onReply(reply, thing, mine === run)
      return reply !== undefined
    }
    cancel = every(ms, 'unload', question)
  }

  /** Asks for a last answer, now, unless it has been stopped before; as long as none comes it goes on. */
  async function end() {
    const last = question
    const mine = run
    stop()
    if (!last || (await last()) || mine !== run) return
    question = last
    cancel = every(ms, 'unload', end)
  }

  return { start, stop, end }
}
