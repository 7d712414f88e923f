/*
 * Tests the map: which projects a search finds, which tiles are drawn, and whether the labels'
 * characters all have a shape. The expected projects are worked out from the city's own data, so
 * the tests don't depend on fixed ids.
 */
import { expect, test } from 'vitest'
import { city } from '../city'
import { ask, open } from '../testing'
import { letters } from '../tiles/labels'
import { letters as drawn } from '../tiles/letterShapes'

const found = async (fields: object) => (await ask('/map.php', { ac: 'house_list', ...fields })).body.house.map(({ hid }: { hid: number }) => hid)
const those = (has: Parameters<typeof city.projects.where>[0]) => city.projects.where(has).map(({ id }) => id)

test('finds the projects of a region, an area or a filter', async () => {
  expect(await found({ x1: 108.09, x2: 108.12, y1: 32.29, y2: 32.32 }))
    .toEqual(those(({ lng, lat }) => lng > 108.09 && lng < 108.12 && lat > 32.29 && lat < 32.32))
  // With `dtype` 1 the number in `dist` means a district.
  expect(await found({ dtype: 1, dist: 2 })).toEqual(those(({ districtId }) => districtId === 2))
  expect(await found({ minprice: 9000, maxprice: 9900, sale: 1 })).toEqual(those(({ price, saleState }) => price >= 9000 && price <= 9900 && saleState === 1))
})

test('draws a tile for every place of the world, and no other', async () => {
  // Gives the content type and the second to fourth bytes of the body, which spell `PNG` in a PNG
  // file.
  const kind = async (path: string) => {
    const { headers, body } = await open(path)
    return [headers.get('content-type'), body && Buffer.from(await new Response(body).arrayBuffer()).toString('latin1', 1, 4)]
  }
  expect(await Promise.all(['/tiles/satellite/16/52446/26548.png', '/tiles/around/108.105361,32.304951.png'].map(kind))).toEqual([['image/png', 'PNG'], ['image/png', 'PNG']])
  // Zoom 2 has four tiles a side, numbered 0 to 3, so 4 is outside. The others have a broken
  // number, a name that every object inherits, and a missing coordinate.
  expect(await Promise.all(['streets/2/3/4', 'streets/2/1.5/1', 'toString/2/1/1', 'streets/2/1'].map(async path => (await open(`/tiles/${path}.png`)).status))).toEqual([404, 404, 404, 404])
})

test('has a shape for every character on the map; scripts/pictures/letters.mjs draws those of new names', () => {
  // Comparing with an empty list makes a failure name the missing characters.
  expect([...letters].filter(letter => !drawn.includes(letter))).toEqual([])
})
