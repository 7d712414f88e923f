const EXIF = 0xffe1
const SCAN = 0xffda
const END = 0xffd9
/** Segments without a word on where and by whom the photo was taken: frame, colours and tables. */
const isPlain = (marker: number) => marker <= 0xffe0 || marker === 0xffee
const ORIENTATION = 0x0112

const textAt = (data: DataView, at: number, length: number) => String.fromCharCode(...new Uint8Array(data.buffer, at, length))

/** An Exif segment that tells only how the camera was held, as the one at `at` does. */
function orientationOf(data: DataView, at: number) {
  const tiff = at + 10
  const little = data.getUint16(tiff) === 0x4949
  const table = tiff + data.getUint32(tiff + 4, little)
  const entries = Array.from({ length: data.getUint16(table, little) }, (_, index) => table + 2 + index * 12)
  const entry = entries.find(place => data.getUint16(place, little) === ORIENTATION)
  const held = entry === undefined ? 1 : data.getUint16(entry + 8, little)
  return new Uint8Array([0xff, 0xe1, 0, 34, ...new TextEncoder().encode('Exif\0\0MM'), 0, 42, 0, 0, 0, 8, 0, 1, 1, 0x12, 0, 3, 0, 0, 0, 1, 0, held, 0, 0, 0, 0, 0, 0])
}

/** Where the picture's data, which have no length, give way to the next marker. */
function endOfScan(bytes: Uint8Array, from: number) {
  let at = from
  do at = bytes.indexOf(0xff, at) + 1
  while (at && (bytes[at] === 0 || (bytes[at]! >= 0xd0 && bytes[at]! <= 0xd7)))
  return at ? at - 1 : bytes.length
}

/** The same photo without the place, the time and the device that a camera writes into its file, nor the film that some add behind it. */
export async function withoutPlace(photo: File) {
  const data = new DataView(await photo.arrayBuffer())
  if (data.byteLength < 4 || data.getUint16(0) !== 0xffd8) return photo
  const parts: BlobPart[] = [photo.slice(0, 2)]
  let at = 2
  try {
    for (let marker = data.getUint16(at); marker !== END; marker = data.getUint16(at)) {
      if (marker < 0xff00) throw new RangeError('not a marker')
      const start = at
      at = start + 2 + data.getUint16(start + 2)
      if (marker === SCAN) at = endOfScan(new Uint8Array(data.buffer), at)
      if (marker === EXIF && textAt(data, start + 4, 4) === 'Exif') parts.push(orientationOf(data, start))
      else if (isPlain(marker) || textAt(data, start + 4, 4) === 'ICC_') parts.push(photo.slice(start, at))
    }
    parts.push(photo.slice(at, at + 2))
  } catch {
    // A damaged file shows as much as it did before.
    parts.push(photo.slice(at))
  }
  return new File(parts, photo.name, { type: photo.type, lastModified: photo.lastModified })
}
