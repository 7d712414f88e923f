/*
 * Holds the colour sets for homes and the empty room that the other drawings are built on. A
 * drawing calls shell first and adds its furniture after it, since the shell fills the whole
 * picture. Several rooms repeat the shell's shares of w and h for their wall coverings, so a
 * change to them here must be made there too.
 */
import { darker, lighter } from '../kit/color'
import type { Stage } from '../kit/stage'
import { box, line, shape, svg } from '../kit/svg'

/**
 * The shell uses wall and wood; the other three are accents for furniture, textiles and pictures.
 */
export interface Taste { wall: string; wood: string; soft: string; calm: string; dark: string }

/** Colours that go together in a home. */
export const tastes: Taste[] = [
  { wall: '#f4ece1', wood: '#d9ae82', soft: '#fd8a73', calm: '#8fb7a8', dark: '#47566e' },
  { wall: '#e3ebe8', wood: '#c99c70', soft: '#f2b24c', calm: '#5f9c8f', dark: '#35505a' },
  { wall: '#eef0f5', wood: '#dcb992', soft: '#7f9fe0', calm: '#f0a48f', dark: '#3f4b73' },
  { wall: '#f7e3d6', wood: '#b98560', soft: '#d96f57', calm: '#e9c46a', dark: '#5d4a56' },
  { wall: '#dfe6ee', wood: '#e2c39c', soft: '#f6c9b5', calm: '#6d8fb8', dark: '#2f4468' },
  { wall: '#f5f0e8', wood: '#a9795a', soft: '#a3b899', calm: '#e08e6d', dark: '#4f4a46' },
]

/** Those of sample flats. */
export const grandTastes: Taste[] = [
  { wall: '#efe8de', wood: '#a97f5f', soft: '#d98f5f', calm: '#b9a78f', dark: '#3f3d4b' },
  { wall: '#e6e9ec', wood: '#c6a482', soft: '#e0a458', calm: '#7f95a8', dark: '#2c3e57' },
  { wall: '#f3ede6', wood: '#8f6a52', soft: '#c8664f', calm: '#8fa596', dark: '#4c4039' },
  { wall: '#ece6ea', wood: '#cfae8c', soft: '#fd8a73', calm: '#a596b8', dark: '#453f63' },
]

/** The colours of what hangs on the walls. */
export const paints = (taste: Taste) => [taste.soft, taste.calm, taste.dark]

export const skies: [string, string][] = [['#9fd6f5', '#d8f0fb'], ['#ffc9a3', '#ffe6cc'], ['#8fc7ee', '#fdebd8']]

/** The empty room: back wall, side walls, ceiling and a floor that runs away from the eye. */
export function shell({ w, h }: Stage, { wall, wood }: Taste, tiles = false) {
  const [left, right, top, floor] = [w * 0.09, w * 0.91, h * 0.08, h * 0.7]
  const boards = Array.from({ length: 11 }, (_, i) => svg`M${left + (right - left) * i / 10} ${floor}L${w / 2 + (left + (right - left) * i / 10 - w / 2) * 1.9} ${h}`)
  // Joints between tile rows, further apart towards the viewer: with h = 600 they lie at 445.2,
  // 484.8 and 542.4.
  const rows = [0.14, 0.36, 0.68].map(part => svg`M0 ${floor + (h - floor) * part}h${w}`)
  const ground = tiles ? lighter(darker(wall, 0.1), 0.1) : wood
  // The first box is darkest and covers everything; what ceiling, back wall and floor leave of it
  // becomes the side walls.
  return [
    box(0, 0, w, h, darker(wall, 0.14)),
    // A paler ceiling would melt into the page around the picture.
    shape(svg`M0 0H${w}L${right} ${top}H${left}z`, darker(wall, 0.08)),
    box(left, top, right - left, floor - top, wall),
    shape(svg`M${left} ${floor}H${right}L${w * 1.16} ${h}H${-w * 0.16}z`, ground),
    line([...boards, ...(tiles ? rows : [])].join(''), darker(ground, 0.12), 2),
    line(svg`M${left - 30} ${floor + 17}L${left} ${floor - 4}H${right}l30 21`, lighter(wall, 0.75), 9),
  ].join('')
}
