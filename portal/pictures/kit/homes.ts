/*
 * Keeps floor plans by number of rooms and turns a text about a layout into one of them, with real
 * sizes for its rooms. `homeOn` reads the numbers in the text, filters the plans, lets the dice
 * pick and mirror one, and scales it to the stated area. `roomsOnPlan` sets up a stage again from
 * a picture's address and runs the same steps, so its answer depends on that stage giving the same
 * dice and turns as the drawn one.
 */
import { stage, type Stage } from './stage'

/**
 * The code looks into these names: "卫" inside a name counts as a bathroom, and "客厅" and "阳台" are
 * compared as a whole. Renaming one changes which plans fit and which rooms get light.
 */
export type RoomName = '客厅' | '餐厅' | '玄关' | '过道' | '主卧' | '次卧' | '书房' | '厨房' | '卫生间' | '主卫' | '阳台'

type Side = 'left' | 'right'
/**
 * (x, y) is the left end of a wall that runs across, or the upper end of one that runs down.
 */
type Wall = [x: number, y: number, length: number, way: 'across' | 'down']

/** A home in metres, north at the top. */
export interface Home {
  /** `side` is the wall that the bed or the sofa stands at. */
  rooms: [name: RoomName, x: number, y: number, w: number, h: number, side?: Side][]
  /** Where rooms run into each other. */
  open: Wall[]
  /**
   * These have to lie on the edge of their room, because `windowsOf` finds the side by comparing
   * coordinates.
   */
  windows: Wall[]
  sliding: Wall[]
  /** Hinge, then the way of the leaf when open, then the way to the latch. */
  doors: [x: number, y: number, leafX: number, leafY: number, latchX: number, latchY: number][]
}

/**
 * The key counts a study as a room too, as in the plans for 4 and 5. No list may be empty, or the
 * pick in `homeOn` throws. The plans under one key differ in what the filter there asks for: the
 * second for 1 has no "客厅", and the second for 3 has two bathrooms where the first has one.
 */
const homes: Record<1 | 2 | 3 | 4 | 5, Home[]> = {
  1: [{
    rooms: [
      ['卫生间', 0, 0, 2, 2.6], ['玄关', 2, 0, 2.6, 2.6], ['厨房', 4.6, 0, 2.4, 2.6], ['主卧', 0, 2.6, 3.2, 4.2, 'left'],
      ['客厅', 3.2, 2.6, 3.8, 4.2, 'right'], ['阳台', 3.2, 6.8, 3.8, 1.4],
    ],
    open: [[3.2, 2.6, 1.4, 'across']],
    windows: [[0.5, 0, 1, 'across'], [5.1, 0, 1.4, 'across'], [0.7, 6.8, 1.8, 'across'], [3.4, 8.2, 3.4, 'across']],
    sliding: [[4, 6.8, 2.2, 'across'], [4.6, 0.7, 1.3, 'down']],
    doors: [[2.7, 0, 0, 1, 1, 0], [2, 0.8, -1, 0, 0, 1], [2.2, 2.6, 0, 1, 1, 0]],
  }, {
    rooms: [['卫生间', 0, 0, 2, 2.3], ['玄关', 2, 0, 2.6, 2.3], ['主卧', 0, 2.3, 4.6, 4.9, 'left'], ['阳台', 0, 7.2, 4.6, 1.4]],
    open: [[2.9, 2.3, 1.6, 'across']],
    windows: [[0.5, 0, 1, 'across'], [0.2, 8.6, 4.2, 'across']],
    sliding: [[1, 7.2, 2.6, 'across']],
    doors: [[3.4, 0, 0, 1, 1, 0], [2, 0.7, -1, 0, 0, 1]],
  }],
  2: [{
    rooms: [
      ['次卧', 0, 0, 3.3, 3.2, 'left'], ['卫生间', 0, 3.2, 2.2, 1.9], ['过道', 2.2, 3.2, 1.1, 1.9], ['主卧', 0, 5.1, 3.3, 4, 'left'],
      ['餐厅', 3.3, 0, 2.4, 2.6], ['厨房', 5.7, 0, 2.2, 2.6], ['客厅', 3.3, 2.6, 4.6, 5.1, 'right'], ['阳台', 3.3, 7.7, 4.6, 1.4],
    ],
    open: [[3.3, 2.6, 2.4, 'across'], [3.3, 3.2, 1.9, 'down']],
    windows: [[0.8, 0, 1.7, 'across'], [0, 3.7, 0.9, 'down'], [0.7, 9.1, 1.9, 'across'], [6.2, 0, 1.2, 'across'], [3.5, 9.1, 4.2, 'across']],
    sliding: [[4.4, 7.7, 2.4, 'across'], [5.7, 0.7, 1.3, 'down']],
    doors: [[4, 0, 0, 1, 1, 0], [2.3, 3.2, 0, -1, 1, 0], [2.3, 5.1, 0, 1, 1, 0], [2.2, 3.7, -1, 0, 0, 1]],
  }],
  3: [{
    rooms: [
      ['次卧', 0, 0, 3.2, 3.2, 'left'], ['卫生间', 0, 3.2, 2.1, 1.9], ['过道', 2.1, 3.2, 1.1, 1.9], ['主卧', 0, 5.1, 3.2, 4, 'left'],
      ['厨房', 3.2, 0, 2, 2.8], ['餐厅', 5.2, 0, 2.4, 2.8], ['客厅', 3.2, 2.8, 4.4, 4.9, 'left'], ['阳台', 3.2, 7.7, 4.4, 1.4],
      ['次卧', 7.6, 4.2, 3, 3.5, 'right'],
    ],
    open: [[5.2, 2.8, 2.4, 'across'], [3.2, 3.2, 1.9, 'down']],
    windows: [
      [0.8, 0, 1.7, 'across'], [0, 3.7, 0.9, 'down'], [0.7, 9.1, 1.9, 'across'], [3.6, 0, 1.2, 'across'], [3.4, 9.1, 4, 'across'],
      [8.2, 7.7, 1.7, 'across'],
    ],
    sliding: [[4.2, 7.7, 2.4, 'across'], [5.2, 0.7, 1.3, 'down']],
    doors: [[6, 0, 0, 1, 1, 0], [2.2, 3.2, 0, -1, 1, 0], [2.2, 5.1, 0, 1, 1, 0], [2.1, 3.7, -1, 0, 0, 1], [7.6, 4.4, 1, 0, 0, 1]],
  }, {
    rooms: [
      ['次卧', 0, 0, 3.3, 3.3, 'left'], ['卫生间', 0, 3.3, 2.2, 1.9], ['过道', 2.2, 3.3, 1.1, 1.9], ['次卧', 0, 5.2, 3.3, 3.6, 'left'],
      ['厨房', 3.3, 0, 2.1, 3], ['餐厅', 5.4, 0, 2.3, 3], ['客厅', 3.3, 3, 4.4, 4.4, 'left'], ['阳台', 3.3, 7.4, 4.4, 1.4],
      ['主卫', 9.1, 1.7, 2.3, 2.1, 'right'], ['过道', 7.7, 1.7, 1.4, 2.1], ['主卧', 7.7, 3.8, 3.7, 5, 'right'],
    ],
    open: [[5.4, 3, 2.3, 'across'], [3.3, 3.3, 1.9, 'down'], [7.7, 1.9, 1.8, 'down']],
    windows: [
      [0.8, 0, 1.7, 'across'], [0, 3.8, 0.9, 'down'], [0.8, 8.8, 1.7, 'across'], [3.7, 0, 1.3, 'across'], [3.5, 8.8, 4, 'across'],
      [11.4, 2.2, 1, 'down'], [8.5, 8.8, 2, 'across'],
    ],
    sliding: [[4.3, 7.4, 2.4, 'across'], [5.4, 0.8, 1.4, 'down']],
    doors: [
      [6.1, 0, 0, 1, 1, 0], [2.3, 3.3, 0, -1, 1, 0], [2.3, 5.2, 0, 1, 1, 0], [2.2, 3.8, -1, 0, 0, 1], [7.9, 3.8, 0, 1, 1, 0],
      [9.4, 3.8, 0, -1, 1, 0],
    ],
  }],
  4: [{
    rooms: [
      ['次卧', 0, 0, 3.4, 3.3, 'left'], ['卫生间', 0, 3.3, 2.3, 1.9], ['过道', 2.3, 3.3, 1.1, 1.9], ['次卧', 0, 5.2, 3.4, 3.8, 'left'],
      ['厨房', 3.4, 0, 2.2, 3], ['餐厅', 5.6, 0, 2.6, 3], ['客厅', 3.4, 3, 4.8, 4.6, 'left'], ['阳台', 3.4, 7.6, 4.8, 1.4],
      ['书房', 8.2, 0, 3.8, 2.8, 'right'], ['主卫', 9.6, 2.8, 2.4, 1.9, 'right'], ['过道', 8.2, 2.8, 1.4, 1.9],
      ['主卧', 8.2, 4.7, 3.8, 4.3, 'right'],
    ],
    open: [[5.6, 3, 2.6, 'across'], [3.4, 3.3, 1.9, 'down'], [8.2, 3, 1.7, 'down']],
    windows: [
      [0.8, 0, 1.7, 'across'], [0, 3.8, 0.9, 'down'], [0.8, 9, 1.8, 'across'], [3.8, 0, 1.4, 'across'], [3.6, 9, 4.4, 'across'],
      [9.2, 0, 1.8, 'across'], [12, 3.3, 0.9, 'down'], [9, 9, 2.1, 'across'],
    ],
    sliding: [[4.5, 7.6, 2.6, 'across'], [5.6, 0.8, 1.4, 'down']],
    doors: [
      [6.4, 0, 0, 1, 1, 0], [2.4, 3.3, 0, -1, 1, 0], [2.4, 5.2, 0, 1, 1, 0], [2.3, 3.8, -1, 0, 0, 1], [8.4, 2.8, 0, -1, 1, 0],
      [8.4, 4.7, 0, 1, 1, 0], [10, 4.7, 0, -1, 1, 0],
    ],
  }],
  5: [{
    rooms: [
      ['次卧', 0, 0, 3.4, 3.3, 'left'], ['卫生间', 0, 3.3, 2.3, 1.9], ['过道', 2.3, 3.3, 1.1, 1.9], ['次卧', 0, 5.2, 3.4, 3.8, 'left'],
      ['厨房', 3.4, 0, 2.2, 3], ['餐厅', 5.6, 0, 2.6, 3], ['客厅', 3.4, 3, 4.8, 4.6, 'left'], ['阳台', 3.4, 7.6, 4.8, 1.4],
      ['书房', 8.2, 0, 4.6, 2.6, 'right'], ['卫生间', 12.8, 0, 2.6, 2.6], ['过道', 8.2, 2.6, 7.2, 1.1], ['次卧', 8.2, 3.7, 2.9, 5.3, 'left'],
      ['过道', 11.1, 3.7, 1.1, 1.6], ['主卫', 12.2, 3.7, 3.2, 1.6, 'right'], ['主卧', 11.1, 5.3, 4.3, 3.7, 'right'],
    ],
    open: [[5.6, 3, 2.6, 'across'], [3.4, 3.3, 1.9, 'down'], [8.2, 2.7, 0.9, 'down'], [11.1, 5.3, 1.1, 'across']],
    windows: [
      [0.8, 0, 1.7, 'across'], [0, 3.8, 0.9, 'down'], [0.8, 9, 1.8, 'across'], [3.8, 0, 1.4, 'across'], [3.6, 9, 4.4, 'across'],
      [9.4, 0, 2.2, 'across'], [13.6, 0, 1, 'across'], [15.4, 4.1, 0.8, 'down'], [8.8, 9, 1.7, 'across'], [12.2, 9, 2.2, 'across'],
    ],
    sliding: [[4.5, 7.6, 2.6, 'across'], [5.6, 0.8, 1.4, 'down']],
    doors: [
      [6.4, 0, 0, 1, 1, 0], [2.4, 3.3, 0, -1, 1, 0], [2.4, 5.2, 0, 1, 1, 0], [2.3, 3.8, -1, 0, 0, 1], [8.6, 2.6, 0, -1, 1, 0],
      [13, 2.6, 0, -1, 1, 0], [8.5, 3.7, 0, 1, 1, 0], [11.2, 3.7, 0, 1, 1, 0], [12.2, 4.3, 1, 0, 0, 1],
    ],
  }],
}

/**
 * Gives the first group of the pattern as a number, or NaN if the text does not match. NaN is
 * falsy and fails comparisons, so callers can go on with `||` or `> 0`.
 */
const said = (text: string, unit: RegExp) => Number(unit.exec(text)?.[1] ?? NaN)
/**
 * Stretches that merely touch do not overlap: one from 0 to 1 misses a room that starts at 1.
 */
const overlap = (from: number, length: number, start: number, size: number) => from < start + size && from + length > start

/** The sides on which a room has windows, its own or those of the balcony before it. */
function windowsOf({ rooms, windows, sliding }: Home, [, x, y, w, h]: Home['rooms'][number]): string[] {
  // North and west compare two written numbers and may use `===`; south and east involve a sum,
  // which can be off by rounding, hence the 0.01. The overlap matters as well: in the first plan
  // for 1 the bedroom's window lies at 6.8, where the balcony also begins, but it spans 0.7 to 2.5
  // and the balcony starts at 3.2, so the balcony does not get it.
  const sides = windows.flatMap(([at, top, length, way]) => way === 'across'
    ? overlap(at, length, x, w) ? top === y ? '北' : Math.abs(top - y - h) < 0.01 ? '南' : [] : []
    : overlap(top, length, y, h) ? at === x ? '西' : Math.abs(at - x - w) < 0.01 ? '东' : [] : [])
  const balcony = rooms.find(([name]) => name === '阳台')
  // A room also gets south light if the balcony begins at its lower edge and a sliding door there
  // overlaps it. In the first plan for 1 the living room ends at 2.6 + 4.2 = 6.8, where the door
  // spans 4 to 6.2.
  const opens = balcony && Math.abs(balcony[2] - y - h) < 0.01 && sliding.some(([at, top, length, way]) => way === 'across' && Math.abs(top - y - h) < 0.01 && overlap(at, length, x, w))
  // The Set keeps a side from being listed twice when two windows share it.
  return [...new Set([...sides, ...opens ? ['南'] : []])]
}

/** How much of the area that is paid for lies within a home's walls. */
const WITHIN = 0.8

/** The home that a floor plan of this layout shows, such as "3室2厅1卫 89㎡": what is drawn, and how large each room is. */
export function homeOn({ dice, turn, text }: Pick<Stage, 'dice' | 'turn' | 'text'>) {
  // A missing number and a zero both fall through to `turn`, so `bedrooms` is at least 1.
  const bedrooms = said(text, /(\d+)\s*[室房]/) || turn([3, 2, 3, 4, 1])
  // Of the halls it only matters whether there are any; the bathrooms have to match in number.
  const [halls, baths] = [said(text, /(\d+)\s*厅/), said(text, /(\d+)\s*卫/)]
  // Larger homes use the plan for 5.
  const all = homes[Math.min(5, bedrooms) as keyof typeof homes]
  // "1室1厅1卫" leaves only the first plan for 1, while "1室0厅1卫" leaves both, since a zero or missing
  // count sets no condition. If nothing fits, as with "3室3卫", the pick below is made from the full
  // list.
  const fitting = all.filter(({ rooms }) => (!baths || rooms.filter(([name]) => name.includes('卫')).length === baths) && (!(halls > 0) || rooms.some(([name]) => name === '客厅')))
  const home = dice.pick(fitting.length ? fitting : all)
  // Rolled after the plan and before the area. The roll for the area happens only when the text
  // states none, so it comes last and cannot shift the other two.
  const flip = dice.chance(0.5)
  const inside = home.rooms.reduce((sum, [,,, w, h]) => sum + w * h, 0)
  // For "3室2厅1卫 89㎡" the area is 89 * 0.8 = 71.2, and the plan covers 79.66. A missing or zero
  // area gives a falsy product, and the plan's own size is varied a little instead.
  const area = said(text, /(\d+(?:\.\d+)?)\s*(?:㎡|平)/) * WITHIN || inside * dice.between(0.9, 1.15)
  // Areas grow with the square of lengths, hence the root. In that example it is about 0.945, so
  // the living room of 4.4 by 4.9 becomes about 4.16 by 4.63, or 19.3 square metres.
  const scale = Math.sqrt(area / inside)
  const rooms = home.rooms.map(room => ({
    name: room[0],
    width: room[3] * scale,
    depth: room[4] * scale,
    area: room[3] * room[4] * area / inside,
    windows: windowsOf(home, room).map(side => flip ? { 东: '西', 西: '东' }[side] ?? side : side),
  }))
  // Rooms, walls and doors keep the plan's own coordinates, neither scaled nor mirrored. Only
  // `sizes` is scaled, with east and west already swapped if `flip` is set, so that swap must not
  // be made again.
  return { ...home, flip, sizes: rooms }
}

/** The rooms of a plan, as the picture at this address shows them; on a photo the portal sees none. */
export function roomsOnPlan(picture: string) {
  const [path = '', query] = picture.split('?')
  // The whole path has to match, so other addresses give an empty list. A floor plan without a
  // text still gets rooms: the empty text leaves the layout to `turn` and the dice.
  const id = /^\/picture\/floorplan\/([\w-]+)\.svg$/.exec(path)?.[1]
  return id ? homeOn(stage('floorplan', id, 800, 600, new URLSearchParams(query).get('text') ?? '')).sizes : []
}
