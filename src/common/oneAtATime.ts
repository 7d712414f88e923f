/** How long a button that doesn't show that it is busy waits for an answer, in ms. */
const PATIENCE = 10_000

/**
 * Gives the function that runs a write unless another one for the same thing is on its way. Things are the same when they say
 * the same. An answer that got lost locks its thing no longer than `patience`; `hold` of a write that has something else to wait
 * for begins that time anew, and by `hold(ms)` its thing rests for so long after the write.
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
