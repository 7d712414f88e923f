/*
 * Draws SVG pictures about inspecting a newly built home, on a stage of 800 by 600. `inspection`
 * decides by the stage's text: one with a "|" in it becomes a page head, another is looked up in
 * `scenes`, and an unknown one leaves the choice of a scene to `stage.turn`. Scenes return strings
 * joined from back to front, so a later part covers an earlier one. Most places are shares of the
 * stage's width and height, and the shared helpers `mark` and `engineer` take the resulting stage
 * coordinates.
 */
import { darker } from './kit/color'
import { shadow } from './kit/furniture'
import { motifs } from './kit/motifs'
import { cropped, kind, type Stage } from './kit/stage'
import { at, bold, box, disc, fade, gradient, label, line, measure, middle, oval, shape, stripes, svg } from './kit/svg'
import { shell } from './rooms/shell'

const round = 'stroke-linecap="round" stroke-linejoin="round"'
const red = '#e8402f'

/** A home as the builders leave it. */
const bare = (stage: Stage, tiles = false) => shell(stage, { wall: '#eef0f2', wood: '#b9bdc4', soft: '', calm: '', dark: '' }, tiles)
  + line(svg`M${stage.w / 2} 0v34`, '#8a93a3', 4) + disc(stage.w / 2, 46, 13, '#fff1b8')

/** A window without curtains, through which one sees the sky. */
const pane = (x: number, y: number, w: number, h: number) =>
  box(x, y, w, h, '#bfe3f6') + shape(svg`M${x} ${y + h}v${-h * 0.3}h${w * 0.2}v${-h * 0.2}h${w * 0.18}v${h * 0.3}h${w * 0.22}v${-h * 0.18}h${w * 0.4}v${h * 0.38}z`, '#a4cbe4')
  + line(svg`M${x} ${y}h${w}v${h}h${-w}zM${x + w / 2} ${y}v${h}`, '#6f7b8d', 11) + box(x - 14, y + h + 4, w + 28, 12, '#dde1e7', 3)

/** What is wrong, ringed and named. */
function mark(x: number, y: number, rx: number, ry: number, text: string) {
  // 25 is also the font size of the label below, so the two change together; 30 leaves 15 on
  // either side. A text that measures 2 gets a plate 2 * 25 + 30 = 80 wide.
  const wide = measure(text) * 25 + 30
  // The plate hangs on the top of the ring, so a larger `ry` pushes it up. With y = 240 and ry =
  // 50 the ring starts at 190, the plate runs from 138 to 178 and the tip of its pointer ends at
  // 187. The pointer begins 2 above the plate's lower edge so that no gap shows. A mark therefore
  // needs ry + 52 of free height above its middle.
  return fade(0.14, oval(x, y, rx, ry, red)) + svg`<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="none" stroke="${red}" stroke-width="6" stroke-dasharray="15 11" stroke-linecap="round"/>`
    + box(x - wide / 2, y - ry - 52, wide, 40, red, 20) + shape(svg`M${x - 9} ${y - ry - 14}h18l-9 11z`, red) + label(x, y - ry - 23, text, 25, '#ffffff', `${middle} ${bold}`)
}

/** The engineer, seen from behind, with a hand at what is looked at. */
function engineer(x: number, y: number, [handX, handY]: [x: number, y: number], size = 1) {
  const [coat, skin] = ['#2f5fc4', '#f0bd97']
  // The hand is given in stage coordinates, but the body is drawn around (0, 0) and then moved and
  // scaled by `at`. Taking off the place and dividing by the size cancels that. In `walls` the
  // hand is 72 right of and 264 above the feet; at size 1.05 that becomes about 68.6 and -251.4,
  // which scaling brings back to 72 and -264.
  const [reachX, reachY] = [(handX - x) / size, (handY - y) / size]
  // The feet are at y = 0 and the helmet ends near -356. Both arms come before the vest, which
  // hides where they start at the shoulders, and the sleeve stops at 0.94 of the reach so that the
  // hand's disc covers its end.
  return at(x, y, shadow(0, 0, 130) + line('M-17 -130l-10 122M17 -130l12 122', '#34406b', 34, round) + line('M-30 -5h-9M32 -5h10', '#2b3046', 16, round)
    + line(svg`M34 -236L${reachX * 0.94} ${reachY}`, coat, 27, round) + disc(reachX, reachY, 14, skin)
    + line('M-34 -236l-22 66l30 34', coat, 27, round) + box(-46, -264, 92, 146, '#ffb02e', 26)
    + line('M-22 -262v142M22 -262v142M-44 -172h88', '#fff6d8', 11)
    + box(-13, -288, 26, 34, skin, 10) + disc(0, -308, 37, skin) + shape('M-42 -306q0 -50 42 -50t42 50z', '#ffffff') + line('M0 -354v44', '#dfe4ee', 9) + box(-50, -312, 100, 12, '#e9edf4', 6), size)
}

/** Raps on the walls; where it sounds hollow, the plaster has come off. */
const walls = (stage: Stage) => {
  // The rod starts at (0.58w, 0.5h), the very point given to `engineer` as the hand, and its knob
  // ends at the left edge of the ring. Moving one of the three means moving the others.
  const { w, h } = stage
  return bare(stage) + pane(w * 0.15, h * 0.2, w * 0.2, h * 0.28) + mark(w * 0.78, h * 0.36, 62, 46, '空鼓')
    + line(svg`M${w * 0.58} ${h * 0.5}L${w * 0.7} ${h * 0.37}`, '#8a93a3', 8, round) + disc(w * 0.7, h * 0.37, 12, '#5d6675') + engineer(w * 0.49, h * 0.94, [w * 0.58, h * 0.5], 1.05)
}

/**
 * The ring's middle, 0.78w, is the right edge of the pane, 0.4w + 0.38w, so that it encloses the
 * joint between frame and wall.
 */
const windows = (stage: Stage) => {
  const { w, h } = stage
  return bare(stage) + pane(w * 0.4, h * 0.16, w * 0.38, h * 0.42) + mark(w * 0.78, h * 0.45, 44, 58, '窗边有缝') + engineer(w * 0.26, h * 0.95, [w * 0.39, h * 0.46], 1.05)
}

/** A tester in every socket, and the box with the fuses. */
const wires = (stage: Stage) => {
  const { w, h } = stage
  const socket = (x: number, y: number) => box(x - 27, y - 27, 54, 54, '#ffffff', 8) + line(svg`M${x - 9} ${y - 11}v13M${x + 9} ${y - 11}v13M${x} ${y + 9}v8`, '#8a93a3', 5, round)
  // Five fuses, 17 wide and 23 apart, fill the inner panel; the fourth has its switch low and red.
  // The tester is drawn after the second socket because it has to cover the slots.
  return bare(stage) + box(w * 0.14, h * 0.18, 150, 116, '#ffffff', 8) + box(w * 0.14 + 12, h * 0.18 + 12, 126, 92, '#d9dee6', 5)
    + [0, 1, 2, 3, 4].map(i => box(w * 0.14 + 20 + i * 23, h * 0.18 + 34, 17, 48, '#ffffff', 3) + box(w * 0.14 + 24 + i * 23, h * 0.18 + (i === 3 ? 60 : 42), 9, 15, i === 3 ? red : '#3b86f7', 2)).join('')
    + socket(w * 0.2, h * 0.55) + socket(w * 0.74, h * 0.47) + box(w * 0.74 - 20, h * 0.47 - 24, 40, 62, '#ffb02e', 7) + [red, '#22b573', '#22b573'].map((color, i) => disc(w * 0.74 - 11 + i * 11, h * 0.47 - 8, 4.5, color)).join('')
    + mark(w * 0.74, h * 0.48, 56, 52, '零火线接反') + engineer(w * 0.56, h * 0.95, [w * 0.7, h * 0.5], 1.05)
}

/** A bathroom under water for two days. */
const water = (stage: Stage) => {
  const { w, h } = stage
  // The sheet of water is wider than the picture at the front, from -0.06w to 1.06w, so that no
  // floor shows in the lower corners. It is translucent and lies over the tiles, while the gauge
  // and its label come later and keep their full colours.
  return bare(stage, true) + stripes(w * 0.09, h * 0.4, w * 0.82, h * 0.29, '#cfe2ea', 48, 51) + line(svg`M${w * 0.09} ${h * 0.4}H${w * 0.91}M${w * 0.09} ${h * 0.5}H${w * 0.91}M${w * 0.09} ${h * 0.6}H${w * 0.91}`, '#ffffff', 3)
    + pane(w * 0.64, h * 0.14, w * 0.16, h * 0.2) + line(svg`M${w * 0.2} ${h * 0.16}v${h * 0.34}M${w * 0.2} ${h * 0.16}h46v14`, '#8a93a3', 8, round) + box(w * 0.2 + 22, h * 0.16 + 12, 48, 10, '#8a93a3', 5)
    + fade(0.72, shape(svg`M${w * 0.1} ${h * 0.735}H${w * 0.9}L${w * 1.06} ${h}H${w * -0.06}z`, '#6fb9e6')) + fade(0.6, line(svg`M${w * 0.2} ${h * 0.8}q30 -10 60 0t60 0M${w * 0.58} ${h * 0.86}q34 -11 68 0t68 0M${w * 0.14} ${h * 0.93}q36 -12 72 0t72 0`, '#ffffff', 6, round))
    + box(w * 0.46, h * 0.54, 26, h * 0.27, '#ffffff', 4) + stripes(w * 0.46, h * 0.55, 15, h * 0.25, red, 4, 15, true)
    + box(w * 0.46 + 44, h * 0.55, 150, 46, '#2f8fd0', 23) + label(w * 0.46 + 119, h * 0.55 + 32, '48小时', 27, '#ffffff', `${middle} ${bold}`)
}

/** The light of a measuring device from wall to wall. */
const sizes = (stage: Stage) => {
  const { w, h } = stage
  // The device is drawn after the beams and covers the lower end of the upright one. The height on
  // the label is fixed text and does not follow from the stage.
  return bare(stage) + pane(w * 0.6, h * 0.18, w * 0.22, h * 0.3) + line(svg`M${w * 0.16} ${h * 0.1}V${h * 0.76}M${w * 0.09} ${h * 0.57}H${w * 0.91}`, '#22b573', 5, 'stroke-dasharray="18 9"')
    + box(w * 0.16 + 16, h * 0.27, 122, 44, '#22b573', 22) + label(w * 0.16 + 77, h * 0.27 + 31, '2.81米', 26, '#ffffff', `${middle} ${bold}`)
    + line(svg`M${w * 0.16} ${h * 0.78}l-34 ${h * 0.13}M${w * 0.16} ${h * 0.78}l34 ${h * 0.13}M${w * 0.16} ${h * 0.78}v${h * 0.14}`, '#5d6675', 6, round) + box(w * 0.16 - 23, h * 0.73, 46, 44, red, 9) + disc(w * 0.16, h * 0.73 + 22, 10, '#ffffff')
    + engineer(w * 0.48, h * 0.95, [w * 0.59, h * 0.58], 1.05)
}

const door = (stage: Stage) => {
  const { w, h } = stage
  // Frame and leaf end on the same line, 0.13h + 0.585h = 0.155h + 0.56h = 0.715h. The ring lies
  // at 0.71h, around the lower edge that scrapes.
  return bare(stage) + box(w * 0.56, h * 0.13, w * 0.24, h * 0.585, '#8f6a52') + box(w * 0.575, h * 0.155, w * 0.21, h * 0.56, '#a97f5f', 3)
    + line(svg`M${w * 0.6} ${h * 0.2}h${w * 0.16}v${h * 0.2}h${w * -0.16}zM${w * 0.6} ${h * 0.46}h${w * 0.16}v${h * 0.18}h${w * -0.16}z`, '#8f6a52', 5) + disc(w * 0.593, h * 0.44, 9, '#ffc547')
    + mark(w * 0.68, h * 0.71, 96, 28, '刮地') + engineer(w * 0.42, h * 0.95, [w * 0.565, h * 0.45], 1.05)
}

/** What was found, on paper, beside the helmet. */
const report = ({ w, h }: Stage) =>
  box(0, 0, w, h, '#dfeafb') + fade(0.6, disc(w / 2, h / 2, 260, '#ffffff')) + box(0, h * 0.84, w, h * 0.16, '#cdb08f') + box(0, h * 0.84, w, 8, darker('#cdb08f', 0.14))
  + at(w / 2 - 60, h * 0.9, svg`<g transform="rotate(-3)">` + box(-150, -440, 300, 420, '#3f5f9e', 16) + box(-134, -416, 268, 382, '#ffffff', 6) + box(-48, -456, 96, 36, '#ffb02e', 10) + label(0, -358, '检查报告', 36, '#2b3046', `${middle} ${bold}`)
    + [0, 1, 2, 3, 4].map(i => {
      // Rows are 52 apart, from -310 down to -102, and the third is the one that failed. The list
      // of bar widths needs one entry per row, which the `!` relies on.
      const y = -310 + i * 52
      return box(-108, y, 34, 34, i === 2 ? '#fde4e0' : '#dcf5e7', 8) + line(i === 2 ? svg`M-99 ${y + 9}l16 16m0 -16l-16 16` : svg`M-101 ${y + 18}l7 8l13 -16`, i === 2 ? red : '#22b573', 6, round) + box(-58, y + 11, [150, 120, 164, 136, 108][i]!, 12, '#d5dbe8', 6)
    }).join('') + '</g>')
  + at(w / 2 + 200, h * 0.89, shadow(0, 0, 190) + shape('M-82 -20q0 -96 82 -96t82 96z', '#ffffff') + line('M0 -112v84M-34 -104v74M34 -104v74', '#dfe4ee', 9, round) + box(-100, -30, 200, 20, '#e9edf4', 10))

/** The day on which the keys are handed over. */
const appointment = ({ w, h }: Stage) =>
  box(0, 0, w, h, '#ffe4cf') + fade(0.5, disc(w / 2, h / 2, 250, '#ffffff')) + at(w / 2 - 80, h * 0.5, motifs.calendar(), 1.9) + at(w / 2 + 190, h * 0.68, motifs.key(), 1.15)

/**
 * The keys are the exact texts that choose a scene. A Map finds nothing for words such as
 * "constructor", which a plain object would inherit. The values are also the list handed to
 * `stage.turn` for other texts, so adding or reordering entries can change those pictures.
 */
const scenes = new Map([['墙地面', walls], ['门窗', windows], ['水电', wires], ['防水', water], ['尺寸', sizes], ['入户门', door], ['报告', report], ['预约', appointment]])

/**
 * Exact match only: a text with "|" gives false here, although `inspection` draws a head for it.
 */
export const inspects = (name: string) => scenes.has(name)

/** The top of a page about it: its text holds a title and a line, between "|". Below them there is room for more. */
function head(stage: Stage) {
  const { w, h, text } = stage
  // Parts after a second "|" are dropped: "A|B|C" gives the title "A" and the line "B". Without a
  // second part the line is empty.
  const [title = '', more = ''] = text.split('|')
  // The name given to `gradient` must stay the one in `url(#warm)`. Pane and mark are set off from
  // 0.75w by fixed amounts, so they keep their distance from each other on a wider stage.
  return `<defs>${gradient('warm', '#fff4ea', '#ffcdaa', 'slant')}</defs>` + box(0, 0, w, h, 'url(#warm)')
    + fade(0.6, disc(w * 0.75, h * 0.5, 292, '#ffffff')) + oval(w * 0.75, h * 0.96, 250, 20, '#f3b48b')
    + pane(w * 0.75 - 190, h * 0.2, 150, 190) + mark(w * 0.75 + 168, h * 0.4, 66, 50, '空鼓')
    + label(w * 0.05, h * 0.24, title, 84, '#d8412f', bold) + label(w * 0.05, h * 0.36, more, 34, '#7a4a3c')
    + engineer(w * 0.72, h * 0.96, [w * 0.72 + 136, h * 0.45], 1.25)
}

/** A new home is inspected; a text such as "水电" chooses what for. */
export const inspection = kind(800, 600, stage => stage.text.includes('|')
  ? head(stage)
  : cropped(stage, at => (scenes.get(stage.text) ?? stage.turn([...scenes.values()]))(at)))
