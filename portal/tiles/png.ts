import { crc32, deflateSync } from 'node:zlib'

function chunk(name: string, data: Uint8Array) {
  const body = Buffer.concat([Buffer.from(name), data])
  const ends = Buffer.alloc(8)
  ends.writeUInt32BE(data.length, 0)
  ends.writeUInt32BE(crc32(body), 4)
  return Buffer.concat([ends.subarray(0, 4), body, ends.subarray(4)])
}

/** A picture of red, green and blue dots, so many in a row, as a PNG file. */
export function png(across: number, dots: Uint8Array) {
  const width = across * 3
  const high = dots.length / width
  // Each row is told by its difference to the one above, which mostly is none.
  const rows = Buffer.alloc(high * (width + 1))
  for (let y = 0; y < high; y++) {
    rows[y * (width + 1)] = 2
    for (let x = 0; x < width; x++) rows[y * (width + 1) + 1 + x] = dots[y * width + x]! - (y ? dots[(y - 1) * width + x]! : 0)
  }
  const head = Buffer.alloc(13)
  head.writeUInt32BE(across, 0)
  head.writeUInt32BE(high, 4)
  head.set([8, 2], 8)
  return Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
    chunk('IHDR', head),
    chunk('IDAT', deflateSync(rows, { level: 6 })),
    chunk('IEND', Buffer.alloc(0)),
  ])
}
