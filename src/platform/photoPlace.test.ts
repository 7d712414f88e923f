/*
 * Builds tiny JPEG, PNG, WebP and HEIC files byte by byte, with the text N32.305 hidden where
 * cameras put their notes, and sends them through `withoutPlace`. The text has to be gone
 * afterwards, while the turn of the photo and its picture bytes stay. Files that can't be followed
 * to their end have to come back with the same bytes.
 */
import { expect, test } from 'vitest'
import { withoutPlace } from './photoPlace'

const bytes = (text: string) => [...new TextEncoder().encode(text)]
/**
 * The length counts its own two bytes but not the marker: a body of 3 bytes gives 0, 5.
 */
const segment = (marker: number, body: number[]) => [0xff, marker, (body.length + 2) >> 8, (body.length + 2) & 255, ...body]
/**
 * Twelve bytes, lowest byte first: tag, kind, a count of 1 and the value. In `exif`, the header of
 * 8, the number of entries in 2, two entries in 24 and 4 closing zeros make 38, which is where the
 * second entry says the place begins.
 */
const entry = (tag: number, kind: number, value: number[]) => [tag & 255, tag >> 8, kind, 0, 1, 0, 0, 0, ...value]

/** Taken upside down, in a town that the file tells. */
const exif = [...bytes('Exif\0\0II'), 42, 0, 8, 0, 0, 0, 2, 0, ...entry(0x0112, 3, [3, 0, 0, 0]), ...entry(0x8825, 4, [38, 0, 0, 0]), 0, 0, 0, 0, ...bytes('N32.305')]
const colours = segment(0xe2, bytes('ICC_PROFILE\0x'))
// Both hold what would end the picture if it stood elsewhere.
const table = segment(0xdb, [0xff, 0xd9, 1])
/**
 * Inside a scan, 0xff 0 is a plain 0xff and 0xff 0xd0 a restart mark, so the picture data goes on
 * up to the 8.
 */
const scan = [...segment(0xda, [1, 2]), 7, 0xff, 0, 0xff, 0xd0, 8]
const photo = (...parts: number[][]) => new File([new Uint8Array([0xff, 0xd8, ...parts.flat()])], 'IMG_1.JPG', { type: 'image/jpeg' })
const read = async (file: File) => [...new Uint8Array(await file.arrayBuffer())]

/** A file may be filled up before each marker. */
const filled = (parts: number[][]) => parts.flatMap(part => [[0xff, 0xff, 0xff], part])

test.each([['', (parts: number[][]) => parts], [' that is filled up', filled]])('attack: a photo%s tells whoever sees it where it was taken', async (_, fill) => {
  // The film behind the end mark holds the place too, so whatever follows the picture has to go.
  const clean = await withoutPlace(photo(...fill([segment(0xe1, exif), segment(0xe1, bytes('http://ns.adobe.com/xap/1.0/\0N32.305')), colours, table, scan, table, scan, [0xff, 0xd9]]), bytes('film N32.305')))
  const now = await read(clean)
  expect(String.fromCharCode(...now)).not.toContain('N32.305')
  expect(clean).toMatchObject({ name: 'IMG_1.JPG', type: 'image/jpeg' })
  // The turn and the picture itself stay.
  expect(now.slice(2, 38)).toEqual(segment(0xe1, [...bytes('Exif\0\0MM'), 0, 42, 0, 0, 0, 8, 0, 1, 1, 0x12, 0, 3, 0, 0, 0, 1, 0, 3, 0, 0, 0, 0, 0, 0]))
  // The new Exif segment takes 36 bytes, 4 for marker and length and 32 for its body, so the rest
  // starts at 2 + 36 = 38. Filling bytes are dropped, which is why both runs expect the same.
  expect(now.slice(38)).toEqual([...colours, ...table, ...scan, ...table, ...scan, 0xff, 0xd9])
})

const int = (value: number) => [0, 0, value >> 8, value & 255]
/**
 * Without the six bytes of `Exif\0\0`, since a PNG holds the bare TIFF data.
 */
const tiff = exif.slice(6)
const place = bytes('N32.305')

/**
 * The length counts the body alone. 1, 2, 3, 4 only fill the place of the checksum.
 */
const chunk = (kind: string, body: number[]) => [...int(body.length), ...bytes(kind), ...body, 1, 2, 3, 4]
const png = [0x89, ...bytes('PNG\r\n\x1a\n'), ...chunk('IHDR', [1]), ...chunk('eXIf', tiff), ...chunk('iTXt', place), ...chunk('IDAT', [5]), ...chunk('IEND', [])]

/**
 * An odd body gets a zero behind it that its length doesn't count: the 7 bytes of the place are
 * followed by one.
 */
const part = (kind: string, body: number[]) => [...bytes(kind), body.length, 0, 0, 0, ...body, ...(body.length % 2 ? [0] : [])]
const webp = [...bytes('RIFF'), 0, 0, 0, 0, ...bytes('WEBP'), ...part('XMP ', place), ...part('VP8 ', [5]), ...part('EXIF', exif)]

/**
 * Here the size includes the 8 bytes of size and kind.
 */
const box = (kind: string, ...body: number[][]) => [...int(body.flat().length + 8), ...bytes(kind), ...body.flat()]
const item = (id: number, kind: string) => box('infe', [2, 0, 0, 0, 0, id, 0, 0, ...bytes(kind)])
const files = box('ftyp', bytes('heic'))
/**
 * The leading 6 tells how many bytes to skip before the TIFF data begins.
 */
const told = [...int(6), ...exif]
/** The first and the third item lie in the file, the second one in the table's own box. */
const table3 = (at: number) => box('meta', int(0),
  box('iinf', int(0), [0, 3], item(1, 'hvc1'), item(2, 'mime'), item(3, 'Exif')),
  box('iloc', [1, 0, 0, 0, 0x44, 0, 0, 3],
    [0, 1, 0, 0, 0, 0, 0, 1, ...int(at), ...int(1)],
    [0, 2, 0, 1, 0, 0, 0, 1, ...int(0), ...int(place.length)],
    [0, 3, 0, 0, 0, 0, 0, 1, ...int(at + 1), ...int(told.length)]),
  box('idat', place))
/**
 * The table is built once with 0 just to measure it; its size doesn't change, as `int` always
 * gives four bytes. The last 8 are the header of `mdat`, so the first item lies at the 5 and the
 * Exif item one byte later.
 */
const heic = [...files, ...table3(files.length + table3(0).length + 8), ...box('mdat', [5], told), ...box('mpvd', place)]

test.each([['PNG', png], ['WebP', webp], ['HEIC', heic]])('attack: so does a %s', async (_, file) => {
  // The name and the missing type give no hint, so the format has to be known from the bytes.
  const now = await read(await withoutPlace(new File([new Uint8Array(file)], 'a')))
  const text = String.fromCharCode(...now)
  expect(text).not.toContain('N32.305')
  // Still held upside down.
  expect(text).toContain('MM\0*\0\0\0\x08\0\x01\x01\x12\0\x03\0\0\0\x01\0\x03\0\0')
  expect(now).toContain(5)
})

test.each([
  ['another kind of picture', new File(['GIF89a'], 'a.gif')],
  ['a photo that ends too early', photo(table, scan)],
  ['a photo with a part that says it is longer than the file', photo(table, [0xff, 0xe1, 0xff, 0xff, 1], scan)],
  ['a photo with garbage in it', photo(table, [1, 2, 3, 4, 5])],
])('leaves %s as it is', async (_, file) => {
  expect(await read(await withoutPlace(file))).toEqual(await read(file))
})
