/*
 * Walks a PNG chunk by chunk and collects slices of the photo, leaving out texts and times; an
 * eXIf chunk is first emptied in place down to its orientation.
 */
import { eraseExif, textAt } from './exif'

const texts = ['tEXt', 'zTXt', 'iTXt', 'tIME']

/** The sum that stands after each chunk. */
function sumOf(bytes: Uint8Array) {
  let sum = -1
  for (const byte of bytes) {
    sum ^= byte
    for (let bit = 0; bit < 8; bit++) sum = (sum >>> 1) ^ (sum & 1 && 0xedb88320)
  }
  return ~sum
}

export function cleanPng(data: DataView<ArrayBuffer>, photo: File) {
  if (textAt(data, 1, 3) !== 'PNG') return
  const parts: BlobPart[] = [photo.slice(0, 8)]
  for (let at = 8, kind = ''; kind !== 'IEND';) {
    const start = at
    const length = data.getUint32(start)
    // An empty chunk still takes 12 bytes: length, kind and sum, 4 each.
    at += length + 12
    kind = textAt(data, start + 4, 4)
    if (kind === 'eXIf') {
      eraseExif(data, start + 8, length)
      // Covers kind and data but not the length, and only after the erasing.
      data.setInt32(at - 4, sumOf(new Uint8Array(data.buffer, start + 4, length + 4)))
      parts.push(new Uint8Array(data.buffer, start, at - start))
    } else if (!texts.includes(kind)) parts.push(photo.slice(start, at))
  }
  return parts
}
