const ORIENTATION = 0x0112
const starts = [0x49492a00, 0x4d4d002a]

export const textAt = (data: DataView<ArrayBuffer>, at: number, length: number) => String.fromCharCode(...new Uint8Array(data.buffer, at, length))

export const erase = (data: DataView<ArrayBuffer>, at: number, length: number) => new Uint8Array(data.buffer, at, length).fill(0)

/** How the camera was held, by the Exif data that begin at `start`. */
export function heldOf(data: DataView, start: number) {
  const little = data.getUint16(start) === 0x4949
  const table = start + data.getUint32(start + 4, little)
  const entries = Array.from({ length: data.getUint16(table, little) }, (_, index) => table + 2 + index * 12)
  const entry = entries.find(place => data.getUint16(place, little) === ORIENTATION)
  return entry === undefined ? 1 : data.getUint16(entry + 8, little)
}

/** Exif data that tell nothing else. */
export const exifOf = (held: number) => [0x4d, 0x4d, 0, 42, 0, 0, 0, 8, 0, 1, 1, 0x12, 0, 3, 0, 0, 0, 1, 0, held, 0, 0, 0, 0, 0, 0]

/** Takes all but that out of a block of Exif data, which may begin with a few words on itself and stays as long as it is. */
export function eraseExif(data: DataView<ArrayBuffer>, at: number, length: number) {
  const start = [0, 4, 6, 10].map(ahead => at + ahead).find(place => starts.includes(data.getUint32(place))) ?? at
  const exif = exifOf(heldOf(data, start))
  erase(data, start, at + length - start).set(exif)
}
