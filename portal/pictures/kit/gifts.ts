/*
 * Holds a table of small pictures, each a function without arguments that returns a string of SVG.
 * Most begin with the shared `ground`, while the two vouchers are put together by `ticket` and get
 * no shadow. The keys of the table also make up the type `Gift`, and `isGift` checks a free string
 * against them before it is used as a key.
 */
import { accent, lighter } from './color'
import { bold, box, disc, fade, label, line, middle, oval, shape, stripes, svg } from './svg'

const ink = '#3a4468'
const steel = '#c9d2e0'
const round = 'stroke-linecap="round" stroke-linejoin="round"'
/**
 * Built once when the module loads and reused as a string. It comes first in a drawing so that the
 * gift covers its upper half.
 */
const ground = fade(0.16, oval(0, 100, 92, 9, '#1d2448'))

/**
 * The words are set one above the other: the first character on top, the rest below, so "洗车"
 * becomes "洗" over "车". Two characters are what it has room for. The art belongs left of the
 * perforation at x = 46. The notches at the upper and lower edge are painted discs, not holes, so
 * they keep their colour on whatever lies behind.
 */
const ticket = (from: string, words: string, art: string) =>
  svg`<g transform="rotate(-8)">` + box(-104, -50, 208, 104, from, 12) + [-56, -28, 0, 28, 56].map(y => disc(46, y * 0.88 + 2, 4, '#ffffff')).join('')
  + [-50, 54].map(y => disc(46, y, 12, '#ffefd0')).join('') + art + label(74, -8, words.slice(0, 1), 30, '#ffffff', `${middle} ${bold}`) + label(74, 30, words.slice(1), 30, '#ffffff', `${middle} ${bold}`) + '</g>'

/** Gifts to hold in one's hands: each about 200 wide and high, standing on y = 100 around x = 0. */
export const gifts = {
  // The handle comes first; its ends lie 2 below the rim and vanish behind the bag.
  bag: () => ground + line('M-34 -34q0 -58 34 -58t34 58', '#b98a52', 9, round) + shape('M-74 -36H74L84 88q0 10 -10 10H-74q-10 0 -10 -10z', '#f6e3bf') + shape('M-74 -36H74L75 -18H-75z', '#e8cf9f')
    + shape('M0 -2L44 32H30V66H-30V32H-44z', accent) + box(-8, 42, 16, 24, '#f6e3bf', 2),
  tape: () => ground + box(-82, -52, 140, 146, '#ffb43f', 34) + disc(-12, 20, 46, ink) + disc(-12, 20, 34, '#ffd582') + label(-12, 30, '5m', 28, ink, `${middle} ${bold}`)
    + box(40, 76, 66, 16, '#fff3c4', 2) + line('M52 76v8M64 76v11M76 76v8M88 76v11', ink, 3) + box(100, 70, 7, 28, steel, 2),
  // Each triple is the place of a leaf and its turn in degrees. The leaf is drawn upright around
  // (0, 0), turned and then moved, since SVG applies the last transform in the list first. The pot
  // is drawn last and hides the foot of the stems.
  plant: () => ground + line('M0 40Q-10 -10 -44 -40M0 40Q0 -20 4 -74M0 40Q14 0 50 -30M0 40q-30 -14 -66 -4M0 40q30 -10 64 6', '#3f9d5c', 6, round)
    + ([[-48, -46, -40], [4, -78, 4], [54, -36, 46], [-68, 30, -84], [68, 42, 88]] as const).map(([x, y, turn]) => svg`<g transform="translate(${x} ${y}) rotate(${turn})">` + shape('M0 -34q34 22 22 46q-10 16 -22 20q-12 -4 -22 -20q-12 -24 22 -46z', '#57bd74') + line('M0 -22v46', '#8ddaa0', 3, round) + '</g>').join('')
    + shape('M-46 34H46L36 92q-2 8 -10 8h-52q-8 0 -10 -8z', '#ffffff') + box(-52, 28, 104, 16, lighter(accent, 0.35), 6),
  // The bowl's oval is as wide as the straight top of its body, 46 to each side at y = 6, so the
  // two join into a rim.
  tableware: () => ground + oval(0, 52, 92, 40, '#e4ebf5') + oval(0, 46, 92, 40, '#ffffff') + oval(0, 46, 62, 25, '#dff0f8') + shape('M-46 6H46Q44 54 0 54T-46 6z', accent) + oval(0, 6, 46, 13, lighter(accent, 0.5))
    + line('M-84 -70L-62 60M-70 -76L-54 58', '#b98a52', 6, round) + line('M78 -30Q74 20 66 62', steel, 8, round) + oval(80, -50, 15, 24, steel),
  wash: () => ticket('#3f8be0', '洗车', box(-86, 4, 108, 28, '#ffffff', 10) + shape('M-66 6q10 -30 28 -30h22q18 0 28 30z', '#ffffff') + shape('M-56 4q8 -20 18 -20h8v20zM-24 -16h8q10 0 18 20h-26z', '#9fd0ee') + disc(-62, 32, 12, ink) + disc(0, 32, 12, ink) + disc(-76, -28, 8, '#d5ecfb') + disc(10, -32, 6, '#d5ecfb')),
  film: () => ticket(accent, '电影', box(-86, -16, 100, 56, ink, 6) + shape('M-88 -20l98 -20l4 16l-98 20z', '#ffffff') + line('M-66 -24l10 14M-36 -30l10 14M-6 -36l10 14', ink, 7) + shape('M-48 0v24l22 -12z', '#ffd582')),
  air: () => ground + box(-44, -78, 88, 174, '#ffffff', 18) + box(-34, -66, 68, 56, '#dff5e8', 10) + label(0, -28, '优', 34, '#22a565', `${middle} ${bold}`) + stripes(-28, 10, 56, 68, steel, 6, 14, true)
    + line('M62 -40q18 -12 34 0M62 -10q18 -12 34 0M-96 -10q18 -12 34 0M-96 20q18 -12 34 0', '#7fc4e8', 7, round),
  // The grey oval is 12 lower than the white one above it, and the strip left visible becomes the
  // side of the body. The two dark ovals make the turret in the same way.
  robot: () => ground + oval(0, 72, 96, 30, '#8a97ab') + oval(0, 60, 96, 34, '#ffffff') + oval(0, 58, 76, 25, '#eef2f8') + oval(0, 44, 26, 11, ink) + oval(0, 40, 26, 11, '#5f6b92') + disc(48, 62, 5, '#22b573')
    + line('M-92 92q-14 8 -20 0M92 92q14 8 20 0', steel, 5, round) + line('M-74 -6l8 -16l8 16M30 -30l8 -16l8 16', '#ffc547', 5, round),
  cooker: () => ground + box(-78, -14, 156, 108, '#ffffff', 30) + shape('M-78 10q0 -58 78 -58T78 10z', lighter(accent, 0.2)) + box(-24, -62, 48, 16, ink, 8) + box(-34, 34, 68, 34, '#dff0f8', 8) + label(0, 59, '煮饭', 20, ink, `${middle} ${bold}`) + line('M-20 -76q-8 -12 0 -22M14 -76q-8 -12 0 -22', steel, 5, round),
  // The layers run from the bottom up, 36 high and 38 apart, which leaves gaps of 2. The pairs mix
  // numbers and strings, and `Number` and `String` settle the type of each part. The last two
  // digits of `#1d244822` are its opacity, about 13 percent. Ribbon and bow come last, over the
  // layers.
  quilt: () => ground + [[60, '#ffffff'], [22, lighter(accent, 0.55)], [-16, '#dff0f8'], [-54, '#ffe3a6']].map(([y, color]) => box(-86, Number(y), 172, 36, String(color), 16) + line(`M-70 ${Number(y) + 18}H46`, '#1d244822', 4, round)).join('') + box(-12, -60, 24, 160, accent, 4) + shape('M0 -62q-40 -30 -46 -8t46 8q40 -30 46 -8t-46 8z', accent),
  // The handle goes behind the case, the wheels in front of its lower edge.
  suitcase: () => ground + line('M-30 -42v-40q0 -10 10 -10h40q10 0 10 10v40', '#8a97ab', 9, round) + box(-64, -46, 128, 138, '#3f8be0', 18) + line('M-32 -30v106M0 -30v106M32 -30v106', '#6fb0f2', 9, round) + disc(-42, 96, 9, ink) + disc(42, 96, 9, ink) + box(-16, -4, 32, 12, '#ffc547', 5),
  purifier: () => ground + box(-56, -84, 112, 180, '#ffffff', 20) + box(-34, -66, 68, 44, ink, 8) + label(0, -36, '直饮', 24, '#9fe0ff', `${middle} ${bold}`) + box(-8, -18, 16, 18, '#8a97ab', 3) + shape('M-20 30h40l-6 48h-28z', '#bfe6fa') + line('M0 4v24', '#7fc4e8', 6, round) + box(-44, 80, 88, 10, steel, 4),
  // The second number is the height of a stack. Coins are laid from the bottom up, 18 apart, each
  // a dark oval with a light one 6 higher, so that an upper coin covers the one below. The middle
  // stack ends at about -18, just under the large coin, which reaches down to -22.
  points: () => ground + ([[-46, 3], [6, 6], [56, 4]] as const).map(([x, count]) => Array.from({ length: count }, (_, i) => oval(x, 90 - i * 18, 32, 12, '#e79b22') + oval(x, 84 - i * 18, 32, 12, '#ffc547')).join('')).join('') + disc(4, -56, 34, '#f2a52b') + disc(4, -56, 26, '#ffdc7d') + label(4, -44, '分', 30, '#d98a14', `${middle} ${bold}`),
  smile: () => disc(0, 14, 74, '#ffd05e') + disc(-26, -2, 8, ink) + disc(26, -2, 8, ink) + line('M-30 32q30 28 60 0', ink, 8, round),
}
/**
 * Taken from the table, so a new entry extends the type and `isGift` together.
 */
export type Gift = keyof typeof gifts
/**
 * Looks at own keys only: "toString", which objects inherit, is refused.
 */
export const isGift = (name: string): name is Gift => Object.hasOwn(gifts, name)
