/*
 * Blanks every chunk beside the picture in place, so that sizes and offsets in the file stay true.
 */
import { erase, eraseExif, textAt } from './exif'

/** What makes up the picture. */
const picture = ['VP8X', 'VP8 ', 'VP8L', 'ALPH', 'ANIM', 'ANMF', 'ICCP']

export function cleanWebp(data: DataView<ArrayBuffer>) {
  if (textAt(data, 0, 4) !== 'RIFF' || textAt(data, 8, 4) !== 'WEBP') return
  for (let at = 12; at + 8 <= data.byteLength;) {
    const kind = textAt(data, at, 4)
    const length = data.getUint32(at + 4, true)
    if (kind === 'EXIF') eraseExif(data, at + 8, length)
    else if (!picture.includes(kind)) erase(data, at + 8, length)
    // Chunks are padded to even lengths: 5 bytes of data move on by 14.
    at += 8 + length + (length % 2)
  }
  return [data.buffer]
}
