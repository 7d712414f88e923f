/*
 * Lays out numbered buildings and draws them from above with paths, gardens, trees and streets.
 * The buildings depend on the id alone, through dice of their own, so buildingsOn gives the same
 * places and numbers without drawing anything; roof colour and trees use the stage's dice.
 * Everything is placed on a fixed plan of 1600 by 1200, which is scaled only at the end.
 */
import { darker, lighter } from './kit/color'
import { dice } from './kit/dice'
import { kind } from './kit/stage'
import { bold, box, disc, dots, fade, label, line, middle, oval, shape, stripes, svg, type Point } from './kit/svg'

interface Building { number: number; x: number; y: number; w: number; h: number }

/** The buildings of a site plan; x and y are their middles on a plan of 1600 by 1200. */
export function buildingsOn(id: number | string): Building[] {
  // The order of draws is part of the result: moving y, w or h in the object below, or adding a
  // draw, changes the plan of every id.
  const luck = dice(`siteplan ${id}`)
  const rows = luck.pick([[3, 4, 3], [4, 3, 4], [3, 3, 3], [4, 4, 3], [2, 4, 4], [3, 2, 3]])
  let number = 0
  // Numbers run row by row from the left. An even middle row is pushed 34 outwards on both sides,
  // away from the path at 800: four buildings stand at 391, 641, 959 and 1209. Four in a row are
  // at most 200 wide in slots of 250, so they never touch.
  return rows.flatMap((count, row) => Array.from({ length: count }, (_, i) => ({
    number: ++number,
    x: 300 + (i + 0.5) * 1000 / count + (row === 1 && count % 2 === 0 ? (i < count / 2 ? -34 : 34) : 0),
    y: 300 + row * 290 + luck.whole(-18, 18),
    w: luck.whole(150, Math.min(210, 800 / count)),
    h: luck.whole(78, 96),
  })))
}

function outline({ x, y, w, h }: Building) {
  const [part, notch] = [w / 5, h * 0.14]
  // The middle fifth of the top edge is cut in by notch, and two fifths of the lower edge stand
  // out by as much, so the shape reaches 0.14 of h below its box.
  return svg`M${x - w / 2} ${y - h / 2}h${part * 2}v${notch}h${part}v${-notch}h${part * 2}v${h}h${-part}v${notch}h${-part}v${-notch}h${-part}v${notch}h${-part}v${-notch}h${-part}z`
}

function roofs(houses: Building[], color: string) {
  const lights = houses.map(({ x, y, w, h }) => svg`M${x - w * 0.38} ${y - h * 0.22}h${w * 0.16}m${w * 0.44} 0h${w * 0.16}`)
  // The shape's text closes the path's quote and goes on with stroke attributes, so it relies on
  // shape writing the path between double quotes.
  return fade(0.18, houses.map(({ x, y, w, h }) => box(x - w / 2 + 15, y - h / 2 + 17, w, h + 8, '#1d2448')).join(''))
    + shape(svg`${houses.map(outline)}" stroke="${darker(color, 0.22)}" stroke-width="3`, color) + line(lights.join(''), lighter(color, 0.6), 20)
    + dots(houses.map(({ x, y }) => [x, y + 4]), 23, '#ffffff')
    + houses.map(({ number, x, y }) => label(x, y + 14, String(number), 27, '#3a4468', `${middle} ${bold}`)).join('')
}

export const siteplan = kind(1600, 1200, ({ w, h, id, dice: luck }) => {
  const houses = buildingsOn(id)
  const color = luck.pick(['#fff4e4', '#ffe3d6', '#f3f1ff', '#eaf4ff'])
  // A tree of radius r must miss every building and both gardens. The 16 below a building also
  // covers the outline's overhang, at most 13.4. Dividing by 1.7 widens the rings sideways: for r
  // 17 the pond keeps 87 free upwards but 148 across.
  const clear = (x: number, y: number, r: number) =>
    houses.every(one => Math.abs(one.x - x) > one.w / 2 + r + 12 || Math.abs(one.y - y) > one.h / 2 + r + 16) && Math.hypot((x - 800) / 1.7, y - 445) > 70
      + r && Math.hypot((x - 800) / 1.7, y - 735) > 58 + r
  // Each size gets 80 tries and keeps the clear ones, so the number of trees varies.
  const trees = [17, 26].map(r => ({
    r,
    places: Array.from({ length: 80 }, (): Point => [luck.whole(190, 1410), luck.whole(170, 1030)]).filter(([x, y]) => clear(x, y, r)),
  }))
  const street = Array.from({ length: 22 }, (_, i): Point[] => [[60 + i * 72, 92], [60 + i * 72, 1108]]).flat()
  // The larger ratio fills the picture and crops the rest evenly: at 800 by 800 the scale is
  // 0.667, and about 133 is lost on either side.
  const scale = Math.max(w / 1600, h / 1200)
  return [
    svg`<g transform="translate(${(w - 1600 * scale) / 2} ${(h - 1200 * scale) / 2}) scale(${scale.toFixed(4)})">`,
    box(0, 0, 1600, 1200, '#e9efe2'),
    line('M0 60H1600M0 1142H1600M64 0V1200M1536 0V1200', '#ffffff', 78), line('M0 60H1600M0 1142H1600M64 0V1200M1536 0V1200', '#d5dbe3', 3, 'stroke-dasharray="26 22"'),
    box(124, 120, 1352, 962, '#fffaf0', 46), box(138, 134, 1324, 934, '#bfe0a6', 36),
    line('M200 590Q500 520 800 590T1400 590M800 160V1060M220 200H1380V1000H220zM470 200V1000M1130 200V1000', '#f8efdc', 25, 'stroke-linejoin="round"'),
    line(houses.map(one => svg`M${one.x} ${one.y}v${one.y < 600 ? 130 : -130}`).join(''), '#f8efdc', 12),
    oval(800, 445, 138, 66, '#f8efdc') + shape('M690 450q10 -58 96 -52t122 34q16 50 -70 62t-148 -44z', '#7cc8e6')
      + line('M740 440h46M812 462h56', '#c9ecf8', 5, 'stroke-linecap="round"'),
    disc(800, 735, 66, '#f8efdc') + disc(800, 735, 45, '#ffc9a8') + disc(800, 735, 20, '#7cc8e6'),
    box(236, 1018, 128, 36, '#7fb4dc', 8) + stripes(244, 1018, 112, 36, '#ffffff', 3, 24) + box(1236, 1018, 128, 36, '#e88c6e', 8)
      + line('M1300 1018v36M1246 1036h108', '#ffffff', 3),
    dots(street, 20, '#8fc785'),
    trees.map(({ r, places }) => fade(0.2, dots(places.map(([x, y]): Point => [x + 6, y + 8]), r, '#1d2448')) + dots(places, r, '#74b86b') + dots(places.map(([x, y]): Point => [x - 3, y - 4]), r / 2, '#9ad284')),
    roofs(houses, color),
    box(716, 1060, 168, 46, '#fd5f4c', 23) + label(800, 1092, '主入口', 26, '#ffffff', `${middle} ${bold}`),
    ['滨江大道', '云湖路'].map((name, i) => label(i ? 1060 : 420, i ? 1152 : 70, name, 26, '#98a1b3', `${middle} letter-spacing="12"`)),
    '<g transform="translate(1400 206)">', disc(0, 0, 38, '#ffffff'), shape('M0 -28l13 42l-13 -10l-13 10z', '#fd5f4c'), '</g>',
    '</g>',
  ].flat().join('')
})
