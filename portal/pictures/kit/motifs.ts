/*
 * Holds a set of small pictures, each a function without arguments that returns an SVG fragment in
 * fixed coordinates, so the caller has to place and scale it. Simple pictures are built straight
 * from shapes, others reuse the coin, pin and house helpers below or borrow trees, towers and a
 * sofa from their own modules. SVG paints in text order, so in each sum the later terms lie on
 * top. The keys of the table double as the type by which other code names a picture.
 */
import { accent, darker, lighter } from './color'
import { dice, item } from './dice'
import { sofa } from './furniture'
import { tree } from './garden'
import { light } from './light'
import { bold, box, disc, fade, label, line, middle, oval, shape, stripes, svg } from './svg'
import { tower, walls } from './tower'

/**
 * The trees and towers need a light. Noon has the thinnest veil (0.04) and no lamps, so their
 * colours stay close to their own.
 */
const day = light('noon')
const gold = '#ffc547'
const ink = '#3a4468'
const round = 'stroke-linecap="round" stroke-linejoin="round"'

/**
 * The second disc is smaller and shifted up and to the left, which leaves a thicker rim at the
 * lower right: with r = 25 the rim is 1.5 wide on the left and 4.5 on the right. The text baseline
 * lies 0.34 r below the centre so that the sign looks centred.
 */
const coin = (x: number, y: number, r: number) =>
  disc(x, y, r, '#f2a52b') + disc(x - r * 0.06, y - r * 0.06, r * 0.88, gold) + disc(x, y, r * 0.62, '#ffdc7d')
  + label(x, y + r * 0.34, '¥', r * 0.95, '#d98a14', `${middle} ${bold}`)

/**
 * x and y are the tip, not the middle of the head. The head is a half circle centred 0.72 of size
 * above the tip, where the white dot sits; at size 108 that is 77.76 higher.
 */
const pin = (x: number, y: number, size: number, color: string) =>
  fade(0.2, oval(x, y, size * 0.3, size * 0.09, '#1d2448'))
  + shape(svg`M${x} ${y}q${-size * 0.42} ${-size * 0.44} ${-size * 0.42} ${-size * 0.72}a${size * 0.42} ${size * 0.42} 0 0 1 ${size * 0.84} 0q0 ${size * 0.28} ${-size * 0.42} ${size * 0.72}z`, color)
  + disc(x, y - size * 0.72, size * 0.19, '#ffffff')

/**
 * x is the middle and y the ground. The roof is a thick stroke, and the cream triangle painted
 * after it trims its inner edge, so it must follow the line; door and window come later still. At
 * size 190 the walls are 136.8 wide.
 */
const home = (x: number, y: number, size: number, roof: string) =>
  box(x - size * 0.36, y - size * 0.5, size * 0.72, size * 0.5, '#fffaf2', 4)
  + shape(svg`M${x + size * 0.2} ${y - size * 0.86}h${size * 0.13}v${size * 0.3}h${-size * 0.13}z`, darker(roof, 0.25))
  + line(svg`M${x - size * 0.44} ${y - size * 0.48}L${x} ${y - size * 0.88}L${x + size * 0.44} ${y - size * 0.48}`, roof, size * 0.13, round)
  + shape(svg`M${x - size * 0.36} ${y - size * 0.46}L${x} ${y - size * 0.8}L${x + size * 0.36} ${y - size * 0.46}z`, '#fffaf2')
  + box(x - size * 0.24, y - size * 0.34, size * 0.2, size * 0.34, roof, 3) + box(x + size * 0.05, y - size * 0.36, size * 0.2, size * 0.2, '#9bd0ee', 3)
  + line(svg`M${x + size * 0.15} ${y - size * 0.36}v${size * 0.2}M${x + size * 0.05} ${y - size * 0.26}h${size * 0.2}`, '#ffffff', 3)

/** Things to tell a story with: each about 200 wide and high, standing on y = 100 around x = 0. */
export const motifs = {
  // The dice are made here from fixed strings, so the trees take no rolls from whoever asks for
  // the picture. The green oval comes last to cover the feet of trunks and walls.
  house: () => tree(-86, 98, 96, dice('a'), day) + tree(88, 98, 70, dice('c'), day) + home(0, 98, 190, accent) + oval(0, 100, 112, 7, '#7cbf6b'),
  // The const assertion keeps the style and roof names as literal types instead of plain strings.
  // Wall colours are taken at 0, 4 and 8, and each tower gets new dice made from the same string.
  towers: () => ([[-100, 62, 130, 'ribbon', 'flat'], [42, 62, 150, 'balcony', 'slant'], [-36, 76, 196, 'woven', 'crown']] as const).map(([x, w, h, style, roof], i) =>
    tower(x, 98, w, h, { style, roof, wall: item(walls, i * 4), floor: 15 }, dice('t'), day)).join('')
    + [-98, -52, 56, 100].map((x, i) => tree(x, 100, 50 + (i % 2) * 16, dice(`b${i}`), day)).join('') + oval(0, 100, 122, 6, '#7cbf6b'),
  // The key is drawn lying flat and turned as a whole by the group, so edit its coordinates as if
  // it were horizontal. The gold stroke repeats the shaft narrower and 4 higher, leaving a dark
  // lower edge.
  key: () => svg`<g transform="rotate(-38)">` + line('M-16 0H92M62 0v26M86 0v32', '#e79b22', 17, round) + line('M-16 -4H92', gold, 9, round)
    + shape('M-104 8L-58 -44L-12 8V44H-104z', gold) + line('M-104 8L-58 -44L-12 8V44H-104z', '#e79b22', 7, round) + disc(-58, 12, 13, '#fff6df') + '</g>',
  // The three coins named before the packet peep out from behind it; the two at the end lie in
  // front.
  redPacket: () => coin(-62, -42, 27) + coin(64, -54, 22) + coin(18, -76, 25) + box(-66, -58, 132, 158, '#e8402f', 14)
    + shape('M-66 -30v-14q0 -14 14 -14h104q14 0 14 14v14Q0 28 -66 -30z', '#ff6a53')
    + disc(0, 2, 27, gold) + label(0, 13, '惠', 30, '#d8412f', `${middle} ${bold}`) + box(-40, 62, 80, 8, '#ff8a70', 4) + coin(-82, 76, 23) + coin(84, 80, 19),
  // The lid is 10 wider than the box on both sides. The faint strip starts at y = 0, right where
  // the lid ends, and serves as its shadow.
  gift: () => box(-72, -8, 144, 108, '#ff7d66', 8) + box(-82, -38, 164, 38, accent, 8) + box(-15, -38, 30, 138, '#ffe3a6')
    + line('M0 -40q-64 -12 -54 -42q14 -24 54 42q40 -66 54 -42q10 30 -54 42', '#ffd27a', 13, round) + fade(0.12, box(-72, 0, 144, 12, '#1d2448')),
  // The three panels share their fold edges, x = -36 from -42 to 68 and x = 34 from -16 to 96.
  // Move a corner in both neighbours or a gap opens.
  map: () => shape('M-104 -16L-36 -42V68L-104 96z', '#d9efdc') + shape('M-36 -42L34 -16V96L-36 68z', '#c3e4f5') + shape('M34 -16L104 -42V68L34 96z', '#e6f3da')
    + line('M-104 40Q-50 0 -10 40T104 14', '#ffffff', 11) + line('M-64 -30Q-50 30 -68 82M62 -26Q50 30 66 84', '#ffffff', 6) + line('M-100 72Q-40 62 0 84', '#7fc4e8', 12)
    + pin(0, 40, 108, accent) + pin(-66, 22, 46, '#3b86f7') + pin(70, 12, 46, '#ff9f2e'),
  phone: () => box(-58, -100, 116, 200, ink, 20) + box(-50, -90, 100, 180, '#ffffff', 13) + box(-42, -80, 84, 60, '#bfe3f7', 8) + box(-24, -60, 18, 40, '#ffffff')
    + box(-2, -70, 22, 50, accent) + box(-42, -26, 84, 6, '#7cbf6b')
    + box(-42, -10, 62, 9, ink, 4) + box(-42, 6, 40, 7, '#c9cfda', 3) + label(-42, 36, '98万', 19, accent, bold) + box(-42, 50, 84, 26, accent, 13)
    + box(-20, 60, 40, 6, '#ffffff', 3),
  // The white bubble begins at y = 8 while the red one ends at 20, so it has to come second to
  // overlap it.
  chat: () => shape('M-96 -70h118q22 0 22 22v46q0 22 -22 22h-72l-30 30v-30h-16q-22 0 -22 -22v-46q0 -22 22 -22z', accent)
    + [-62, -28, 6].map(x => disc(x, -25, 9, '#ffffff')).join('')
    + shape('M-6 8h82q22 0 22 22v32q0 22 -22 22h-8v26l-28 -26h-46q-22 0 -22 -22v-32q0 -22 22 -22z', '#ffffff') + box(2, 32, 70, 9, '#c9d6ee', 4)
    + box(2, 52, 44, 9, '#c9d6ee', 4),
  // Paper and pen sit in separate groups because they turn by different angles, the pen around
  // (78, 0). The ring of the stamp is two half arcs, since an SVG arc that ends where it starts
  // draws nothing.
  contract: () => svg`<g transform="rotate(-5)">` + box(-70, -94, 140, 188, '#ffffff', 9) + box(-46, -70, 92, 13, ink, 4)
    + stripes(-46, -40, 92, 74, '#d5dbe8', 8, 20, true) + line('M-44 66q14 -26 22 -4t20 -6t20 2', '#3b86f7', 5, round)
    + fade(0.85, line('M24 52a26 26 0 1 0 52 0a26 26 0 1 0 -52 0', accent, 6) + label(50, 60, '售', 25, accent, `${middle} ${bold}`)) + '</g>'
    + svg`<g transform="rotate(38 78 0)">` + box(70, -62, 17, 100, '#ffb43f', 4) + shape('M70 38h17l-8.500 22z', '#f3d9b4') + box(70, -72, 17, 16, accent, 5) + '</g>',
  // Subtracting h from 82 lets bars of any height stand on one line: the tallest, 104, starts at y
  // = -22.
  chart: () => box(-100, -84, 200, 184, '#ffffff', 16)
    + ([[-78, 50, '#bcd6fb'], [-42, 74, '#8db8f8'], [-6, 62, '#ffc9a8'], [30, 104, accent]] as const).map(([x, h, color]) => box(x, 82 - h, 25, h, color, 5)).join('')
    + line('M-74 -4L-30 -36L6 -22L72 -66M48 -68h26v25', '#22b573', 8, round) + line('M-82 84H82', '#d5dbe8', 5),
  // The lens is a translucent disc, so the house shows through. The ring repeats its centre (-8,
  // -2) and radius 78 as path numbers, from -86 and 156 across; change both together. It comes
  // last to cover the start of the handle.
  search: () => home(-12, 66, 138, '#3b86f7') + line('M50 52L92 96', ink, 21, round) + fade(0.35, disc(-8, -2, 78, '#d8f0ff'))
    + line('M-86 -2a78 78 0 1 0 156 0a78 78 0 1 0 -156 0', ink, 13),
  // Each coin is a dark oval with a gold one 5 higher. Stacks grow upwards in steps of 17, so each
  // new coin covers part of the one below.
  savings: () => ([[-62, 4], [0, 7], [62, 5]] as const).map(([x, count]) => Array.from({ length: count }, (_, i) => oval(x, 92 - i * 17, 30, 11, '#e79b22') + oval(x, 87 - i * 17, 30, 11, gold)).join('')).join('')
    + home(0, -24, 72, accent) + coin(-62, -6, 21) + coin(64, -24, 21),
  // Cells are 25 by 22 in steps of 37 and 34; the marked day, row 1 and column 2, begins at (6,
  // 22).
  calendar: () => box(-88, -74, 176, 170, '#ffffff', 16) + shape('M-88 -28v-30q0 -16 16 -16h144q16 0 16 16v30z', accent) + line('M-46 -90v30M46 -90v30', ink, 11, round)
    + [0, 1, 2].map(row => [0, 1, 2, 3].map(col => box(-68 + col * 37, -12 + row * 34, 25, 22, row === 1 && col === 2 ? accent : '#e4e9f3', 6)).join('')).join(''),
  sofa: () => line('M84 96V-70', '#6b5a55', 6) + shape('M62 -96h44l16 48H46z', gold) + sofa(-14, 98, 176, accent, ['#ffe3a6']),
  bus: () => box(-108, -46, 216, 116, accent, 20) + box(-108, 24, 216, 26, '#ffffff') + [-92, -46, 0].map(x => box(x, -30, 38, 40, '#cdeafb', 7)).join('')
    + box(48, -30, 48, 40, '#cdeafb', 7) + label(0, 43, '看房专车', 16, accent, `${middle} ${bold}`)
    + [-58, 60].map(x => disc(x, 74, 25, ink) + disc(x, 74, 11, '#dfe4ee')).join('') + box(96, 48, 14, 10, gold, 4),
  speaker: () => shape('M-70 -24h48L52 -74V66L-22 22h-48q-18 0 -18 -18v-10q0 -18 18 -18z', '#ffffff') + shape('M52 -74q16 70 0 140z', '#ffd9cf')
    + shape('M-58 22h32l12 54q2 14 -12 14h-8q-12 0 -14 -12z', gold) + box(-70, -24, 20, 46, accent) + line('M78 -34l24 -14M84 0h28M78 32l24 14', gold, 9, round),
  // The full outline is painted first and its left half again in a lighter green, which gives the
  // fold down the middle.
  shield: () => shape('M0 -96Q44 -66 88 -66Q96 50 0 100Q-96 50 -88 -66Q-44 -66 0 -96z', '#22b573') + shape('M0 -96Q-44 -66 -88 -66Q-96 50 0 100z', '#45c98b')
    + line('M-40 2L-10 32L44 -28', '#ffffff', 18, round),
  roller: () => box(-84, -88, 148, 52, accent, 12) + box(-84, -88, 148, 17, lighter(accent, 0.3), 8) + line('M64 -62h24v46H-8v30', '#8a97ab', 10, round)
    + box(-22, 14, 28, 84, ink, 10) + shape('M-84 -36h60v34q0 9 -9 9t-9 -9v-8q0 -7 -8 -7t-8 7v26q0 9 -9 9t-9 -9v-30q0 -7 -8 -7z', lighter(accent, 0.15)),
  crane: () => box(-92, -20, 92, 118, '#e4e9f2') + stripes(-92, -20, 92, 118, '#b9c5d8', 8, 24, true) + stripes(-92, -20, 92, 118, '#8fa3c0', 7, 28)
    + box(-78, -44, 30, 24, '#ffb43f')
    + line('M46 98V-78M30 98V-62M30 90L46 66L30 42L46 18L30 -6L46 -30L30 -54', '#f2952f', 6)
    + line('M-92 -66H100M38 -98L-92 -66M38 -98L100 -66M38 -98v36', '#f2952f', 6, round) + box(78, -66, 24, 24, ink, 3) + line('M-52 -64v22', ink, 3)
    + box(22, -62, 32, 26, accent, 5),
  train: () => shape('M-108 66v-76q0 -28 28 -28H34q52 0 74 70v14q0 20 -20 20z', '#ffffff') + shape('M-108 22H102q6 12 6 24q0 20 -20 20H-108z', accent)
    + [-90, -42, 6].map(x => box(x, -18, 36, 28, '#8cc4e2', 6)).join('') + shape('M56 -18q28 6 40 30H56z', '#5e97c9')
    + line('M-112 88H112', ink, 8, round) + stripes(-106, 92, 212, 9, '#8a97ab', 12, 30) + disc(92, 42, 6, gold),
  handshake: () => shape('M-112 -20l52 -22l34 78l-50 26z', '#3b6fd6') + shape('M112 -20l-52 -22l-34 78l50 26z', accent)
    + shape('M-64 -40l14 -6l32 76l-14 8zM64 -40l-14 -6l-32 76l14 8z', '#ffffff')
    + line('M-38 8L-4 42M-24 -4L16 40M-8 -12L32 30', '#e8b08a', 19, round) + shape('M-46 -30Q-10 -50 14 -36L50 -30L30 26Q20 34 8 24L-14 2Q-30 16 -42 4z', '#f8d3b4')
    + line('M10 -36Q-16 -30 -30 -4q-4 14 10 12q14 -4 20 -18', '#e8b08a', 4, round)
    + line('M-30 -74l-8 -18M0 -78v-22M30 -74l8 -18', gold, 8, round),
}

/**
 * Derived from the table, so a new picture becomes a valid name by itself, and removing one makes
 * typed uses of it fail to compile.
 */
export type Motif = keyof typeof motifs
