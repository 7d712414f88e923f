/** The parts of a WebM film that matter while it is made: a header that tells its tracks, and clusters of blocks with sound or pictures. */
export const names = {
  segment: 0x18538067, info: 0x1549a966, tracks: 0x1654ae6b, track: 0xae, trackNumber: 0xd7, trackType: 0x83,
  cluster: 0x1f43b675, time: 0xe7, block: 0xa3, group: 0xa0, blockOfGroup: 0xa1, reference: 0xfb,
}

/** One reads on inside of these. */
const containers = new Set([names.segment, names.tracks, names.track, names.cluster])

/** How many bytes a name or a length has, as its first one tells. */
const widthAt = (bytes: Uint8Array, at: number) => Math.clz32(bytes[at] ?? 0) - 23

type Part = NonNullable<ReturnType<typeof elementAt>>

export const numberOf = (bytes: Uint8Array) => bytes.reduce((value, byte) => value * 256 + byte, 0)

/** What begins at this place: its name, and where its content begins and ends. Nothing while it isn't there as a whole. */
export function elementAt(bytes: Uint8Array, at: number) {
  const lengthAt = at + widthAt(bytes, at)
  const width = widthAt(bytes, lengthAt)
  const from = lengthAt + width
  if (from > bytes.length) return
  const name = numberOf(bytes.subarray(at, lengthAt))
  const length = numberOf(bytes.subarray(lengthAt, from).map((byte, place) => (place ? byte : byte & (0xff >> width))))
  const to = containers.has(name) ? from : from + length
  return to > bytes.length ? undefined : { name, at, from, to }
}

const blockAt = (bytes: Uint8Array, from: number) => ({
  from,
  track: (bytes[from] ?? 0) & 0x7f,
  time: numberOf(bytes.subarray(from + 1, from + 3)),
  isWhole: ((bytes[from + 3] ?? 0) & 0x80) > 0,
})

/**
 * What an element is as a block: its track, its time within the cluster, and whether it is a whole picture. One in a group is
 * whole unless it refers to another.
 */
export function blockOf(bytes: Uint8Array, { name, from, to }: Part) {
  if (name === names.block) return blockAt(bytes, from)
  if (name !== names.group) return
  const parts = [...elements(bytes.subarray(0, to), from)]
  const block = parts.find(part => part.name === names.blockOfGroup)
  return block && { ...blockAt(bytes, block.from), isWhole: !parts.some(part => part.name === names.reference) }
}

export function* elements(bytes: Uint8Array, at = 0) {
  for (let element = elementAt(bytes, at); element; element = elementAt(bytes, element.to)) yield element
}

/** The number of the track with the pictures, of which a header tells. */
export function videoTrack(header: Uint8Array) {
  let track = 0
  for (const { name, from, to } of elements(header)) {
    if (name === names.trackNumber) track = numberOf(header.subarray(from, to))
    if (name === names.trackType && header[from] === 1) return track
  }
  return 0
}

/**
 * Gives the function that takes a film as it comes, in parts of any length, and gives its pieces: the header first, then clusters from one
 * whole picture to the next, so that each piece can be played without those before it. `rest()` is the last one.
 */
export function pieceCutter() {
  let bytes = new Uint8Array()
  let at = 0
  let video = 0
  /** Where the present cluster begins, as long as it has shown no picture. */
  let cluster = -1

  function cut(pieces: Uint8Array<ArrayBuffer>[], place: number) {
    if (place) pieces.push(bytes.slice(0, place))
    bytes = bytes.slice(place)
    at -= place
    cluster = -1
  }

  function take(part: Uint8Array) {
    const joined = new Uint8Array(bytes.length + part.length)
    joined.set(bytes)
    joined.set(part, bytes.length)
    bytes = joined

    const pieces: Uint8Array<ArrayBuffer>[] = []
    for (let element = elementAt(bytes, at); element; element = elementAt(bytes, at)) {
      const { name } = element
      at = element.to
      if (name === names.cluster) {
        cluster = element.at
        // The first one ends the header.
        if (!video) {
          video = videoTrack(bytes)
          cut(pieces, cluster)
        }
      }
      const block = cluster < 0 ? undefined : blockOf(bytes, element)
      if (block?.track !== video) continue
      if (block.isWhole) cut(pieces, cluster)
      cluster = -1
    }
    return pieces
  }

  return { take, rest: () => bytes }
}
