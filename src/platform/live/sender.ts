/** A header that finds no server within this time is a failed start. */
const PATIENCE = 10_000
const AGAIN = 1000
/** On a slow line the picture jumps rather than falls behind. */
const MOST_WAITING = 8

/** Sends the pieces of one film to a server, in their order, and each until it has arrived. */
export function pieceSender(url: string) {
  const address = new URL(url)
  address.searchParams.set('run', Date.now().toString(36))
  const over = new AbortController()
  let last: Promise<unknown> = Promise.resolve()
  let waiting = 0

  const post = (piece: Uint8Array<ArrayBuffer>, signal: AbortSignal) =>
    fetch(address, { method: 'POST', body: piece, signal }).then(
      ({ ok }) => ok,
      () => false,
    )

  async function untilThere(piece: Uint8Array<ArrayBuffer>) {
    while (!over.signal.aborted && !(await post(piece, over.signal))) await new Promise(resolve => setTimeout(resolve, AGAIN))
    waiting--
  }

  return {
    /** The header comes first; false when the server doesn't take it. */
    begin: (header: Uint8Array<ArrayBuffer>) => post(header, AbortSignal.timeout(PATIENCE)),
    send(piece: Uint8Array<ArrayBuffer>) {
      if (waiting >= MOST_WAITING) return
      waiting++
      last = last.then(() => untilThere(piece))
    },
    /** Gives what still waits a moment. */
    async end() {
      await Promise.race([last, new Promise(resolve => setTimeout(resolve, navigator.onLine ? 2000 : 0))])
      over.abort()
    },
  }
}
