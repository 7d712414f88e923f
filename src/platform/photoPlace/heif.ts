import { erase, eraseExif, textAt } from './exif'

interface Box {
  kind: string
  start: number
  end: number
}

/** What makes up the picture, beside its table. */
const picture = ['ftyp', 'mdat', 'moov']

function* boxesIn(data: DataView<ArrayBuffer>, from: number, end: number): Generator<Box> {
  for (let at = from; at + 8 <= end;) {
    const size = data.getUint32(at)
    const length = size === 1 ? Number(data.getBigUint64(at + 8)) : size || end - at
    if (length < 8) throw new RangeError('not a box')
    yield { kind: textAt(data, at + 4, 4), start: at + (size === 1 ? 16 : 8), end: at + length }
    at += length
  }
}

/** The kind of each item, by its id. */
function kindsIn(data: DataView<ArrayBuffer>, { start, end }: Box) {
  const entries = boxesIn(data, start + (data.getUint8(start) ? 8 : 6), end)
  return new Map(Array.from(entries, ({ start: at }) => {
    const wide = data.getUint8(at) === 3
    return [wide ? data.getUint32(at + 4) : data.getUint16(at + 4), textAt(data, at + (wide ? 10 : 8), 4)] as const
  }))
}

/** Where the pieces of each item lie in the file; those of some lie in a box of their own. */
function* piecesIn(data: DataView<ArrayBuffer>, { start }: Box, own = 0) {
  let at = start + 4
  function take(bytes: number) {
    at += bytes
    return bytes === 8 ? Number(data.getBigUint64(at - 8)) : bytes === 4 ? data.getUint32(at - 4) : bytes === 2 ? data.getUint16(at - 2) : 0
  }
  const version = data.getUint8(start)
  const sizes = take(2)
  const [ofPlace, ofLength, ofBase, ofIndex] = [12, 8, 4, 0].map(bits => (sizes >> bits) & 15) as [number, number, number, number]
  const ofCount = version === 2 ? 4 : 2
  for (let items = take(ofCount); items; items--) {
    const id = take(ofCount)
    const inOwnBox = version > 0 && take(2) === 1
    take(2)
    const base = take(ofBase) + (inOwnBox ? own : 0)
    for (let pieces = take(2); pieces; pieces--) {
      if (version > 0) take(ofIndex)
      yield { id, at: base + take(ofPlace), length: take(ofLength) }
    }
  }
}

/** HEIC and AVIF: the picture and what is told about it are items, and a table says where they lie. */
export function cleanHeif(data: DataView<ArrayBuffer>) {
  if (textAt(data, 4, 4) !== 'ftyp') return
  for (const { kind, start, end } of boxesIn(data, 0, data.byteLength)) {
    if (kind === 'meta') cleanItems(data, start + 4, end)
    else if (!picture.includes(kind)) erase(data, start, end - start)
  }
  return [data.buffer]
}

function cleanItems(data: DataView<ArrayBuffer>, from: number, to: number) {
  const boxes = Object.fromEntries(Array.from(boxesIn(data, from, to), box => [box.kind, box]))
  if (!boxes.iinf || !boxes.iloc) return
  const kinds = kindsIn(data, boxes.iinf)
  for (const { id, at, length } of piecesIn(data, boxes.iloc, boxes.idat?.start)) {
    if (kinds.get(id) === 'Exif') eraseExif(data, at, length)
    else if (kinds.get(id) === 'mime') erase(data, at, length)
  }
}
