/*
 * Checks the pictures through their public entry: each kind is drawn in several shapes and with
 * hostile text, and the result has to be well-formed, repeatable and small. Further cases read
 * texts back out of the SVG, decode a drawn QR code and compare a site plan with its list of
 * buildings.
 */
import jsQR from 'jsqr'
import { expect, it } from 'vitest'
import { isPictureKind, kindsOfPictures, picture } from './index'
import { buildingsOn } from './siteplan'

function parse(svg: string) {
  // The parser does not throw on broken XML but returns a document with a `parsererror` element;
  // comparing its text shows the reason when a test fails.
  const { documentElement } = new DOMParser().parseFromString(svg, 'application/xml')
  expect(documentElement.querySelector('parsererror')?.textContent).toBeUndefined()
  return documentElement
}

const texts = (svg: string) => [...parse(svg).querySelectorAll('text')].map(one => one.textContent)

it.each(kindsOfPictures)('draws %s soundly in every shape, and always the same', kind => {
  // The long text tries to close its element, carries a forbidden control character and both kinds
  // of quotes; the other entries are a narrow and a very flat shape.
  for (const options of [{}, { w: 360, h: 780 }, { w: 1200, h: 200 }, { text: '</text><b a="1">江湾\u0000 & \'云庭\'' }]) {
    for (const id of [1, 2, 3, 4, 5, 6, 7, 8, 30, '12-3-1']) {
      const svg = picture(kind, id, options)
      // Looks for failed arithmetic, objects turned into text and negative sizes, and takes some
      // text around the find so that a failure shows the place.
      expect(/.{0,60}(NaN|undefined|Infinity|\[object|(width|height| r)="-).{0,20}/.exec(svg)?.[0]).toBeUndefined()
      expect(svg.length).toBeLessThan(20_000)
      expect(picture(kind, id, options) === svg).toBe(true)
    }
    if (options.w) expect(picture(kind, 1, options)).toContain(` width="${options.w}" height="${options.h}"`)
    // Here the id tries to break out of the markup, so it must not reach the picture unescaped.
    if (options.text) expect(parse(picture(kind, '"><b/>', options)).querySelector('b')).toBeNull()
  }
})

it('writes a text as it is', () => {
  // The banner splits its text at the first space only, so the second one stays within the second
  // part.
  expect(texts(picture('banner', 1, { text: '<家> & 你 周末见' }))).toEqual(expect.arrayContaining(['<家>', '& 你 周末见']))
})

it('draws codes that can be read', () => {
  const link = 'https://example.test/app?id=12&from=海报'
  const svg = parse(picture('qr', 1, { text: link }))
  const dots = [...(svg.querySelector('path')?.getAttribute('d') ?? '').matchAll(/M(\d+) (\d+)h1/g)].map(([, x, y]) => [Number(x), Number(y)] as const)
  // Coordinates start at 0, so the code is the maximum + 1 wide, plus a quiet margin of 2 on
  // either side: 20 gives 25.
  const side = Math.max(...dots.flat()) + 5
  // Everything starts as opaque white, at 4 by 4 pixels for each module and 4 bytes for each
  // pixel.
  const pixels = new Uint8ClampedArray(side * side * 16 * 4).fill(255)
  for (const [x, y] of dots) {
    for (let i = 0; i < 16; i++) {
      // `i >> 2` is the row and `i % 4` the column within the module. Only three bytes are set to
      // 0, since the fourth is the opacity.
      const at = (((y + 2) * 4 + (i >> 2)) * side * 4 + (x + 2) * 4 + i % 4) * 4
      pixels.fill(0, at, at + 3)
    }
  }
  expect(jsQR(pixels, side * 4, side * 4)?.data).toBe(link)
})

it('numbers the buildings of a site plan as it lists them', () => {
  // Compared as lists, so the order counts as well as the numbers.
  const numbers = buildingsOn(7).map(one => String(one.number))
  expect(texts(picture('siteplan', 7)).filter(text => /^\d+$/.test(text ?? ''))).toEqual(numbers)
})

it('knows its kinds', () => {
  // Plain objects inherit this name, so a lookup that also accepts inherited keys would take it
  // for a kind.
  expect(isPictureKind('constructor')).toBe(false)
})
