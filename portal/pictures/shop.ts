/*
 * Paints a shop front from back to front: brick wall, upper windows, glazed front with cards,
 * door, sign, awning, then pavement, street and passers-by. The colour, name and brick come from
 * record, while the light, the door's place, the cards and the street life come from the picture's
 * own turn and dice. Almost all positions hang on x, wide, top and ground, so a change to one of
 * these moves the whole front.
 */
import { darker, lighter } from './kit/color'
import { plant } from './kit/furniture'
import { car, tree, walker } from './kit/garden'
import { light, type Time } from './kit/light'
import { scene } from './kit/stage'
import { bold, box, fade, label, line, measure, middle, shape, stripes, svg, type Point } from './kit/svg'

const times: Time[] = ['noon', 'evening', 'morning', 'clear', 'dusk']
const colors = ['#fd5f4c', '#2f9e83', '#3b6fd6', '#f2952f', '#7a6ff0', '#35506b']
const names = ['安澜房产', '江湾置家', '云栖不动产', '青禾找房', '拾光家园', '北岸房屋']

/** An agency's shop front on its street; a text is the name on the sign. */
export const shop = scene(800, 600, ({ w, h, text, dice, turn, record }) => {
  const day = light(turn(times))
  const color = record.turn(colors)
  const name = text || record.turn(names)
  const [brand, brick] = [day.on(color), day.on(record.dice.pick(['#f0dcc5', '#dfe5ec', '#e9c3a6', '#efe9dd']))]
  const ground = h * 0.8
  const [x, wide, top] = [w * 0.12, w * 0.76, h * 0.3]
  // The name may fill 68% of the front. At a width of 800 wide is 608, so a name that measures 12
  // gets size 34 or so instead of 50.
  const size = Math.min(50, wide * 0.68 / measure(name))
  // With lamps on, the glow is a fixed warm tone that skips day.on, so the hour does not tint it.
  const glow = day.lamps ? '#ffe9bd' : day.on('#cfeaf5')
  const door = x + wide * dice.pick([0.4, 0.62])
  const card = (left: number, high: number) => box(left, high, 44, 54, '#ffffff', 4)
    + box(left + 5, high + 5, 34, 25, dice.pick(['#9fd0ec', '#ffc9a8', '#b9dfc0', '#d7cffa']), 2)
    + line(svg`M${left + 6} ${high + 38}h24`, color, 5) + line(svg`M${left + 6} ${high + 47}h32`, '#c9d0dd', 3)
  // Seven columns of two cards: i / 2 rounded down gives the column, i % 2 the row. The filter
  // drops columns that would touch the door, which is 102 wide. At a width of 800 with the door at
  // 339, the columns at 305 and 390 go and ten cards stay.
  const cards = Array.from({ length: 14 }, (_, i): Point => [x + 40 + Math.floor(i / 2) * (wide - 100) / 6, top + 122 + i % 2 * 72])
    .filter(([left]) => left < door - 56 || left > door + 110)
  // Thirteen scalloped strips span the front and 12 more on either side. They are painted by odd
  // and even index, and since 13 is odd, both ends get the brand's tint.
  const awning = Array.from({ length: 13 }, (_, i) => svg`M${x - 12 + i * (wide + 24) / 13} ${top + 84}h${(wide + 24) / 13}v20a${(wide + 24) / 26} 13 0 0 1 ${-(wide + 24) / 13} 0z`)
  // The optional tree and car give false when chance fails; filter removes it, or the word would
  // land in the SVG.
  return [
    box(0, 0, w, h, brick), stripes(0, 0, w, top, darker(brick, 0.07), 3, 20, true),
    [0.08, 0.3, 0.52, 0.74].map(part => box(w * part, 22, w * 0.16, top - 66, lighter(brick, 0.6), 4) + box(w * part + 7, 29, w * 0.16 - 14, top - 80, day.on('#8fbfd6')) + line(svg`M${w * (part + 0.08)} 26v${top - 74}`, lighter(brick, 0.6), 6)),
    box(x - 16, top, wide + 32, ground - top, darker(brand, 0.5)), box(x, top + 88, wide, ground - top - 100, glow),
    fade(0.5, shape(svg`M${x + 60} ${ground - 14}L${x + 210} ${top + 88}h70L${x + 130} ${ground - 14}zM${x + wide - 150} ${ground - 14}l120 ${-(ground - top - 102)}h30l-120 ${ground - top - 102}z`, '#ffffff')),
    cards.map(([left, high]) => card(left, high)),
    box(door, top + 104, 102, ground - top - 104, darker(brand, 0.35)), box(door + 9, top + 114, 84, ground - top - 122, lighter(glow, 0.3)), line(svg`M${door + 80} ${ground - 106}v44`, brand, 7, 'stroke-linecap="round"'), label(door + 51, top + 168, '欢迎', 21, color, `${middle} ${bold}`),
    box(x - 22, top - 22, wide + 44, 108, brand, 6), box(x - 22, top + 74, wide + 44, 12, darker(brand, 0.25)),
    shape(svg`M${x + 36} ${top + 34}l32 -28l32 28v28h-64z`, '#ffffff'), box(x + 60, top + 40, 16, 22, brand),
    label(x + 124, top + 32 + size * 0.36, name, size, '#ffffff', `${bold} letter-spacing="3"`),
    shape(awning.filter((_, i) => i % 2).join(''), '#ffffff'), shape(awning.filter((_, i) => i % 2 === 0).join(''), lighter(brand, 0.25)),
    box(0, ground, w, h, day.on('#d9d3c9')), stripes(0, ground, w, 56, day.on('#c8c1b6'), 3, 62), box(0, ground + 56, w, h, day.on('#69738a')), box(0, ground + 54, w, 8, day.on('#f3eee4')),
    plant(x + 8, ground + 22, 120, dice, brand), plant(x + wide - 8, ground + 22, 120, dice, brand),
    dice.chance(0.6) && tree(w * 0.045, ground + 44, 300, dice, day),
    [0.3, 0.78].map(part => walker(w * (part + dice.between(-0.06, 0.06)), ground + 46, 112, dice, day)),
    dice.chance(0.4) && car(w * 0.56, ground + 98, 210, dice.pick(['#ffffff', '#ffb43f', '#5a8fe0']), day),
  ].flat().filter(Boolean).join('')
})
