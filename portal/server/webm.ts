/** The few things of a WebM film that matter when its pieces come one by one: a header, then clusters that each tell their time. */

const INFO = [0x15, 0x49, 0xa9, 0x66]
/** The length of a value stands before it; its first byte tells how many bytes the length has. */
const widthAt = (bytes: Uint8Array, at: number) => Math.clz32(bytes[at] ?? 0) - 23

const number = (bytes: Uint8Array) => bytes.reduce((value, byte) => value * 256 + byte, 0)

/** Where a cluster keeps its time: after its name and length, under a name of one byte. */
function timeOf(cluster: Uint8Array) {
  const name = 4 + widthAt(cluster, 4)
  const from = name + 2
  return cluster[name] === 0xe7 ? { from, to: from + (cluster[name + 1] ?? 0) - 0x80 } : undefined
}

/** Milliseconds since the beginning of its film. */
export function clusterTime(cluster: Uint8Array) {
  const place = timeOf(cluster)
  return place ? number(cluster.subarray(place.from, place.to)) : 0
}

const joined = (...parts: Uint8Array[]) => new Uint8Array(Buffer.concat(parts))

/** The cluster with another time. Its length reads as unknown, as it is while a film is being made. */
export function atTime(cluster: Uint8Array, time: number) {
  const place = timeOf(cluster)
  if (!place) return cluster
  const head = Buffer.from('1f43b67501ffffffffffffffe7880000000000000000', 'hex')
  head.writeBigUInt64BE(BigInt(Math.round(time)), head.length - 8)
  return joined(head, cluster.subarray(place.to))
}

/** The header of a film that has ended tells its length, or a player couldn't show how far it is. */
export function withLength(header: Uint8Array, ms: number) {
  const at = Buffer.from(header).indexOf(Buffer.from(INFO))
  if (at < 0) return header
  const from = at + INFO.length
  const width = widthAt(header, from)
  const inner = number(header.subarray(from, from + width).map((byte, place) => place ? byte : byte & 0xff >> width))
  const head = Buffer.alloc(19)
  head.writeBigUInt64BE(2n ** 56n + BigInt(inner + 11), 0)
  head.set([0x44, 0x89, 0x88], 8)
  head.writeDoubleBE(ms, 11)
  return joined(header.subarray(0, from), head, header.subarray(from + width))
}
