/** How long a button that doesn't show that it is busy waits for an answer, in ms. */
const PATIENCE = 10_000

/**
 * Gives a function that runs a write and gives its result; while one for the same thing is on its way it does nothing. Things are the
 * same when they say the same.
 *
 * When no answer comes, the thing is free again after `patience`. A write that has something else to wait for, such as a question to
 * the user, calls `hold()`, and that time begins anew. After `hold(ms)` the thing stays locked for so long after the write has ended.
 */
export function oneAtATime() {
  const held = new Map<string | undefined, symbol>()

  return async function <Result>(thing: unknown, write: (hold: (rest?: number) => void) => Promise<Result>, patience = PATIENCE) {
    const key = JSON.stringify(thing)
    if (held.has(key)) return
    const mine = Symbol()
    let timer: ReturnType<typeof setTimeout> | undefined
    let pause = 0
    function free() {
      clearTimeout(timer)
      if (held.get(key) === mine) held.delete(key)
    }
    function hold(rest = 0) {
      pause = rest
      clearTimeout(timer)
      held.set(key, mine)
      if (patience < Infinity) timer = setTimeout(free, patience)
    }
    hold()
    return write(hold).finally(() => {
      if (!pause) return free()
      clearTimeout(timer)
      timer = setTimeout(free, pause)
    })
  }
}
