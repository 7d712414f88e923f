import { exifOf, heldOf, textAt } from './exif'

const EXIF = 0xffe1
const SCAN = 0xffda
const END = 0xffd9
/** Segments without a word on where and by whom the photo was taken: frame, colours and tables. */
const isPlain = (marker: number) => marker <= 0xffe0 || marker === 0xffee

/** Where the picture's data, which have no length, give way to the next marker. */
function endOfScan(bytes: Uint8Array, from: number) {
  let at = from
  do at = bytes.indexOf(0xff, at) + 1
  while (at && (bytes[at] === 0 || (bytes[at]! >= 0xd0 && bytes[at]! <= 0xd7)))
  return at ? at - 1 : bytes.length
}

/** A marker; before each of them any number of bytes may fill the file up. */
function markerFrom(data: DataView, from: number) {
  let start = from
  while (data.getUint16(start) === 0xffff) start++
  return { marker: data.getUint16(start), start }
}

export function cleanJpeg(data: DataView<ArrayBuffer>, photo: File) {
  if (data.getUint16(0) !== 0xffd8) return
  const parts: BlobPart[] = [photo.slice(0, 2)]
  let at = 2
  try {
    for (;;) {
      const { marker, start } = markerFrom(data, at)
      if (marker === END) break
      const end = start + 2 + data.getUint16(start + 2)
      if (marker < 0xff00 || end > data.byteLength) throw new RangeError('not a marker')
      at = end
      if (marker === SCAN) at = endOfScan(new Uint8Array(data.buffer), at)
      if (marker === EXIF && textAt(data, start + 4, 4) === 'Exif') {
        parts.push(new Uint8Array([0xff, 0xe1, 0, 34, ...new TextEncoder().encode('Exif\0\0'), ...exifOf(heldOf(data, start + 10))]))
      } else if (isPlain(marker) || textAt(data, start + 4, 4) === 'ICC_') parts.push(photo.slice(start, at))
    }
    parts.push(new Uint8Array([0xff, 0xd9]))
  } catch {
    // A damaged file shows as much as it did before.
    parts.push(photo.slice(at))
  }
  return parts
}
