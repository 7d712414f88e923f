import { blockOf, elements, names, numberOf } from '../../src/platform/live/webm'

const joined = (...parts: Uint8Array[]) => new Uint8Array(Buffer.concat(parts))

/** A cluster at its time. Its length reads as unknown, as it is while a film is being made. */
function clusterHead(time: number) {
  const head = Buffer.from('1f43b67501ffffffffffffffe7880000000000000000', 'hex')
  head.writeBigUInt64BE(BigInt(time), head.length - 8)
  return head
}

/** A piece of a film that plays later by some time, and when it ends, in milliseconds. With `turned` its two tracks change their numbers. */
export function shifted(sent: Uint8Array, by: number, turned: boolean) {
  const piece = new Uint8Array(sent)
  const parts: Uint8Array[] = []
  let done = 0
  let time = 0
  let end = 0
  for (const element of elements(piece)) {
    const { name, at, from, to } = element
    if (name === names.cluster) parts.push(piece.subarray(done, at))
    const block = blockOf(piece, element)
    if (block) {
      end = Math.max(end, time + block.time)
      if (turned) piece[block.from] = 0x80 + 3 - block.track
    }
    if (name !== names.time) continue
    time = numberOf(piece.subarray(from, to)) + by
    parts.push(clusterHead(time))
    done = to
  }
  return { bytes: joined(...parts, piece.subarray(done)), end }
}

/** The header of a film that has ended tells its length, or a player couldn't show how far it is. */
export function withLength(header: Uint8Array, ms: number) {
  const info = [...elements(header)].find(({ name }) => name === names.info)
  if (!info) return header
  const content = header.subarray(info.from, info.to)
  const head = Buffer.alloc(23)
  head.writeUInt32BE(names.info, 0)
  head.writeBigUInt64BE(2n ** 56n + BigInt(content.length + 11), 4)
  head.set([0x44, 0x89, 0x88], 12)
  head.writeDoubleBE(ms, 15)
  return joined(header.subarray(0, info.at), head, content, header.subarray(info.to))
}
