/** The film that a browser records is a header and then clusters, each of which can be played without those before it. */
const CLUSTER = [0x1f, 0x43, 0xb6, 0x75]
/** The first thing in a cluster is its time. */
const TIME = 0xe7

/** Whether a cluster begins here; undefined when too little has come to tell. */
function beginsAt(bytes: Uint8Array, at: number) {
  if (CLUSTER.some((byte, place) => at + place < bytes.length && bytes[at + place] !== byte)) return false
  const length = bytes[at + CLUSTER.length]
  if (length === undefined) return undefined
  const time = bytes[at + CLUSTER.length + Math.clz32(length) - 23]
  return time === undefined ? undefined : time === TIME
}

/** Gives the function that takes a film as it comes, in parts of any length, and gives its pieces as soon as they are whole. `rest()` is the last one. */
export function pieceCutter() {
  let bytes = new Uint8Array()
  let seen = 0

  function take(part: Uint8Array) {
    const joined = new Uint8Array(bytes.length + part.length)
    joined.set(bytes)
    joined.set(part, bytes.length)
    bytes = joined

    const pieces: Uint8Array<ArrayBuffer>[] = []
    for (let at = bytes.indexOf(CLUSTER[0]!, seen); at >= 0; at = bytes.indexOf(CLUSTER[0]!, seen)) {
      const begins = beginsAt(bytes, at)
      if (begins === undefined) break
      seen = at + 1
      if (!begins || at === 0) continue
      pieces.push(bytes.slice(0, at))
      bytes = bytes.slice(at)
      seen = 1
    }
    return pieces
  }

  return { take, rest: () => bytes }
}
