/*
 * Builds a small WebM film byte by byte and feeds it to `pieceCutter` in parts of several lengths.
 * The pieces must come out the same each time, with the last one left in `rest()`.
 */
import { expect, test } from 'vitest'
import { pieceCutter, videoTrack } from './webm'

/**
 * A length of eight bytes with all its value bits set, which means "not known" in WebM; the reader
 * steps into such an element instead of over it.
 */
const unknown = [0x01, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff]
/**
 * 0x86 is a length of 6: the number and the type take three bytes each. Type 1 is a picture track,
 * 2 a sound track.
 */
const track = (number: number, type: number) => [0xae, 0x86, 0xd7, 0x81, number, 0x83, 0x81, type]
const header = [0x1a, 0x45, 0xdf, 0xa3, 0x80, 0x18, 0x53, 0x80, 0x67, ...unknown, 0x16, 0x54, 0xae, 0x6b, 0x90, ...track(1, 2), ...track(2, 1)]
/** Its payload looks like the beginning of a cluster. */
const block = (number: number, whole: boolean) => [0xa3, 0x88, 0x80 + number, 0, 0, whole ? 0x80 : 0, 0x1f, 0x43, 0xb6, 0x75]
/** Some browsers put each picture into a group, where only a reference tells that it needs another one. */
const grouped = (number: number, whole: boolean) => [0xa0, whole ? 0x86 : 0x89, 0xa1, 0x84, 0x80 + number, 0, 0, 0, ...(whole ? [] : [0xfb, 0x81, 1])]
const cluster = (time: number, ...blocks: number[][]) => [0x1f, 0x43, 0xb6, 0x75, ...unknown, 0xe7, 0x81, time, ...blocks.flat()]

const [SOUND, PICTURE] = [1, 2]
const clusters = [
  cluster(0, block(SOUND, true), block(PICTURE, true), block(PICTURE, false)),
  cluster(9, block(SOUND, true), block(PICTURE, false)),
  cluster(12, grouped(SOUND, true), grouped(PICTURE, false)),
  cluster(18, block(SOUND, true)),
  cluster(27, block(PICTURE, true)),
  cluster(30, grouped(PICTURE, true)),
  cluster(36, block(SOUND, true), block(PICTURE, true)),
]

test('a film is cut before each whole picture, however it comes in', () => {
  const film = new Uint8Array([...header, ...clusters.flat()])
  // The cluster at 18 has sound alone and stays with those before it, while the ones at 27, 30 and
  // 36 each show a whole picture first and so end the piece before. The cluster at 0 does too, but
  // right after the header was cut off, at place 0, which gives no empty piece.
  const pieces = [header, clusters.slice(0, 4).flat(), clusters[4], clusters[5]]
  expect(videoTrack(film)).toBe(PICTURE)
  // Parts of 1 byte break up every name and length; 1000 is more than the whole film of 260 bytes.
  for (const length of [1, 3, 7, 50, 1000]) {
    const cutter = pieceCutter()
    const came: number[][] = []
    for (let at = 0; at < film.length; at += length) came.push(...cutter.take(film.slice(at, at + length)).map(piece => [...piece]))
    expect(came, `parts of ${length}`).toEqual(pieces)
    expect([...cutter.rest()]).toEqual(clusters[6])
  }
})
