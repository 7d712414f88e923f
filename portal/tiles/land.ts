/*
 * Holds the shapes of the land around the city and answers where a spot lies among them. The lists
 * are spots on the plane, smoothed by `curve` or rounded by `blob` when the module loads; the
 * tiles paint them and the labels take their names from them. The tests at the end let the street
 * net stay within the ring and off the water, so moving a river, a lake or the ring also changes
 * the streets.
 */
import { blob, curve, farFrom, isInside, type Spot } from './plane'

/** Water that flows, as lines with a width; all in units of the plane, some 100 m each. */
export const rivers: { name: string; width: number; line: Spot[] }[] = [
  {
    name: '诺江',
    width: 4.4,
    line: curve([
      [-1500, 1300], [-700, 900], [-300, 420], [-120, 190], [-60, 110], [-36, 74], [-22, 54], [-9, 42], [-6, 30], [-9, 20], [-1, 16.5], [12, 21.5],
      [28, 25], [44, 30], [60, 35], [90, 42], [150, 38], [320, 90], [700, 60], [1500, 220],
    ]),
  },
  { name: '', width: 1.1, line: curve([[-9, 40], [-1, 49], [10, 49.1], [19.8, 47], [22.5, 38], [25, 25]]) },
  { name: '云溪', width: 0.5, line: curve([[-150, 20], [-92, 34], [-66, 30], [-54, 18], [-44, 18], [-37, 20], [-34, 30], [-29, 40], [-28, 47], [-21, 52]]) },
]

/**
 * The last two numbers of a `blob` are its reach east and north before the edge is made uneven,
 * which changes them by up to 15 percent. The centre also shapes that edge, so a lake that is
 * moved gets another outline.
 */
export const lakes: { name: string; area: Spot[] }[] = [
  { name: '云溪湖', area: blob(-41.6, 17.8, 4.9, 3.2) },
  { name: '东湖', area: blob(59, 2, 6.9, 5.8) },
  { name: '稻香湖', area: blob(13, 57.5, 5.7, 4.4) },
  { name: '龙泽水库', area: blob(-230, -160, 30, 22) },
  { name: '白沙湖', area: blob(260, 190, 46, 26) },
]

/**
 * Areas with an empty name are painted but get no label. A plate with the same name as a green or
 * a lake is not labelled a second time.
 */
export const greens: { name: string; area: Spot[] }[] = [
  { name: '滨江公园', area: [[4, 14], [9, 17.3], [20, 17.6], [27, 19.6], [31, 25], [12, 21.5]] },
  { name: '南岭公园', area: blob(4, -17, 8.2, 4.5) },
  { name: '万松林', area: blob(-29, -38, 6.4, 7.4) },
  { name: '鹭鸣湿地', area: blob(37, 36.5, 5.4, 3.6) },
  { name: '望山', area: blob(-78, -10, 15, 21) },
  { name: '南岭', area: blob(-2, -72, 34, 12) },
  { name: '', area: blob(-170, -60, 60, 90) },
  { name: '', area: blob(-420, 60, 150, 110) },
  { name: '青屏山', area: blob(120, -190, 90, 60) },
  { name: '', area: blob(500, -260, 180, 90) },
  { name: '', area: blob(90, 280, 110, 60) },
]

/**
 * The ring must stay first and closed, as `isInCity` takes entry 0 for the border of the city.
 * `curve` passes through its given spots, so a road that begins at [-60, 4], a spot of the ring,
 * meets it exactly.
 */
export const motorways: { name: string; line: Spot[] }[] = [
  {
    name: '绕城高速',
    line: curve(
      [
        [76, 10],
        [72, 52],
        [42, 75],
        [0, 78],
        [-40, 66],
        [-64, 40],
        [-60, 4],
        [-59, -30],
        [-38, -54],
        [0, -55],
        [38, -59],
        [68, -36],
      ],
      true,
    ),
  },
  {
    name: '宁诺高速',
    line: curve([
      [-60, 4],
      [-130, 10],
      [-330, -110],
      [-800, -60],
      [-1500, -300],
    ]),
  },
  {
    name: '诺海高速',
    line: curve([
      [75, 8],
      [140, 4],
      [300, -60],
      [620, 30],
      [1500, -100],
    ]),
  },
  {
    name: '诺岭高速',
    line: curve([
      [2, -55],
      [10, -120],
      [-50, -320],
      [20, -700],
      [-200, -1500],
    ]),
  },
  {
    name: '北诺高速',
    line: curve([
      [20, 78],
      [36, 150],
      [180, 420],
      [160, 800],
      [420, 1500],
    ]),
  },
]

export const railways: Spot[][] = [curve([
  [1500, 900], [500, 330], [180, 110], [92, 54], [68, 24], [69, 0],
  [62, -26], [36, -46], [22, -57], [-24, -100], [-200, -320], [-700, -800], [-1500, -1300],
])]

/** Towns around the city, as one sees them from far. */
export const towns: { name: string; at: Spot }[] = [
  { name: '宁江县', at: [-330, -130] },
  { name: '沙洋县', at: [420, 240] },
  { name: '临泽县', at: [300, -100] },
  { name: '桐山县', at: [-60, -330] },
  { name: '青岚镇', at: [150, 84] },
  { name: '丰和镇', at: [-140, 70] },
  { name: '北原县', at: [170, 430] },
  { name: '云阳市', at: [-700, 420] },
  { name: '海陵市', at: [760, -120] },
]

/**
 * Points 200 or more units from the centre are left out, which spares `isDry` measuring far
 * reaches on each call; the ring lies well within that. The line runs mid-river, so `isDry` adds
 * half the width: with 4.4, spots up to 2.2 units away are wet.
 */
const waterways = rivers.map(({ width, line }) => ({ width, line: line.filter(([x, y]) => Math.hypot(x, y) < 200) }))

/** Streets of the city stay within its ring. */
export const isInCity = (spot: Spot) => isInside(spot, motorways[0]?.line ?? [])

/** Whether a spot of the city lies dry, and `away` from any bank. */
export const isDry = (spot: Spot, away = 0) =>
  waterways.every(({ width, line }) => farFrom(spot, line) > width / 2 + away) && lakes.every(({ area }) => !isInside(spot, area) && farFrom(spot, area) > away)

export const isGreen = (spot: Spot) => greens.some(({ area }) => isInside(spot, area))
