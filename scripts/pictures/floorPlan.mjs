// The example that forms show to those who upload a floor plan.
import { box, disc, line, picture, text, white } from './draw.mjs'

const wall = '#4a5468'
const wood = '#fbeedd'
const tiles = '#e3eff6'
const cloth = '#f1d9be'

/**
 * Rows that end after the floor are passages: they are painted, but the filter on the name leaves
 * them without a label. The area is written by hand and not worked out from the size, so change
 * both together.
 */
const rooms = [
  // x, y, width, height, floor, name, its middle, area
  [90, 90, 240, 210, wood, '主卧', 252, 210, 16],
  [330, 90, 120, 130, tiles, '主卫', 390, 172, 5],
  [450, 90, 180, 210, wood, '次卧', 576, 210, 12],
  [630, 90, 180, 210, wood, '书房', 720, 210, 12],
  [330, 220, 120, 80, wood],
  [90, 300, 390, 240, wood, '客餐厅', 284, 490, 34],
  [480, 300, 330, 80, wood],
  [480, 380, 130, 160, tiles, '卫生间', 545, 462, 6],
  [610, 380, 200, 160, tiles, '厨房', 700, 450, 10],
  [90, 540, 390, 80, '#e6f4e8', '阳台', 284, 578, 9],
]

const furniture = [
  [104, 104, 96, 116, cloth], [112, 112, 80, 24, white],
  [462, 104, 84, 106, cloth], [470, 112, 68, 22, white],
  [644, 104, 152, 36, cloth], [700, 146, 40, 26, cloth],
  [342, 104, 34, 46, white], [392, 100, 46, 26, white], [106, 330, 58, 150, '#d4e0f0'], [196, 368, 54, 74, cloth], [340, 350, 96, 66, cloth],
  [492, 492, 34, 38, white], [560, 500, 40, 28, white], [624, 496, 172, 32, '#c9dbe6'],
]

/**
 * For each way: the direction of the open leaf, the direction in which the gap runs, and the sweep
 * flag of the SVG arc between their ends.
 */
const swings = {
  up: [0, -1, 1, 0, 1], down: [0, 1, 1, 0, 0], left: [-1, 0, 0, 1, 0], right: [1, 0, 0, 1, 1],
}
/** A gap in the wall from x, y on, with the leaf standing open. */
function door(x, y, way) {
  const [leafX, leafY, gapX, gapY, sweep] = swings[way]
  // The patch is 14 thick and centred on the wall's line, so it hides the 12 wide stroke.
  // door(276, 300, 'up') clears 276 to 320 at y 293 to 307, puts the leaf's tip at 276, 256 and
  // ends the arc at 320, 300.
  return box(x - 7 * gapY, y - 7 * gapX, gapX ? 44 : 14, gapY ? 44 : 14, wood)
    + line(`M${x} ${y}l${leafX * 44} ${leafY * 44}A44 44 0 0 ${sweep} ${x + gapX * 44} ${y + gapY * 44}`, '#a9b3c4', 2.500)
}

/**
 * The order is that of painting: floors, furniture and names first, then walls, and windows and
 * doors last, because they must cover the wall they break.
 */
export const floorPlan = picture(900, 690, box(0, 0, 900, 690, white),
  rooms.map(([x, y, w, h, floor]) => box(x, y, w, h, floor)),
  furniture.map(([x, y, w, h, colour]) => box(x, y, w, h, colour, 7)), disc(664, 512, 9, white), disc(692, 512, 9, white),
  rooms.filter(([, , , , , name]) => name).map(([, , , , , name, x, y, area]) =>
    text(x, y, 24, name, { colour: '#3c4558' }) + text(x, y + 26, 18, `${area}㎡`, { colour: '#7d8799', weight: 400 })),
  line('M90 90H810V540H90ZM330 90V300M450 90V300M630 90V300M330 220H450M90 300H330M450 300H810M480 380H810M480 380V540M610 380V540M90 540V620H480V540', wall, 12),
  line('M140 90H280M370 90H410M490 90H590M670 90H770M660 540H770M524 540H566M130 620H440', '#8fc7ee', 7), line('M170 540H400', '#8fc7ee', 7),
  door(276, 300, 'up'), door(330, 158, 'left'), door(484, 300, 'up'), door(640, 300, 'up'), door(540, 380, 'down'), door(730, 380, 'down'), door(810, 318, 'left'),
  line('M90 56H810M90 46V66M810 46V66', '#b3bccb', 2), text(450, 42, 22, '三室两厅两卫　建筑面积 108㎡', { colour: '#7d8799', weight: 400 }))
