/*
 * Draws the inside of a shop as a string of SVG. The scene's text looks up a furnishing, and a
 * text that is no key leaves the choice to the turn. One taste colours both the shell and the
 * furniture. Shell, street front, lamps and things are joined in that order, and later markup
 * covers earlier markup.
 */
import { lighter } from './kit/color'
import { pendant, plant, shadow, table } from './kit/furniture'
import { light, skyline } from './kit/light'
import { scene, type Stage } from './kit/stage'
import { at, box, boxes, dots, gradient, line, svg } from './kit/svg'
import { paints, shell, tastes, type Taste } from './rooms/shell'

/** The window front, seen from inside. */
function front(stage: Stage, x: number, y: number, w: number, h: number) {
  const day = light(stage.turn(['noon', 'morning', 'evening'], 5))
  return `<defs>${gradient('street', day.top, day.low)}<clipPath id="front"><path d="${svg`M${x} ${y}h${w}v${h}h${-w}z`}"/></clipPath></defs>`
    + `<g clip-path="url(#front)">${box(x, y, w, h, 'url(#street)')}${skyline(stage, stage.dice, day, y + h * 0.92)}${box(x, y + h * 0.9, w, h * 0.1, '#9aa3b2')}</g>`
    + line(svg`M${x} ${y}h${w}v${h}h${-w}zM${x + w * 0.33} ${y}v${h}M${x + w * 0.66} ${y}v${h}M${x + w * 0.33} ${y + h * 0.16}h${w * 0.33}`, '#47566e', 7)
}

/** Shelves full of goods. */
function shelves({ dice }: Stage, taste: Taste, x: number, y: number, w: number) {
  const colors = [...paints(taste), '#e9c46a', '#ffffff']
  // A good takes a slot of 26, box 20 and gap 6, after 20 is kept back for the sides: a width of
  // 216 gives floor(196 / 26) = 7 to a row. Subtracting the rolled height from the board's y makes
  // tall and short goods stand on the same board.
  const goods = [0, 1, 2, 3].flatMap(row => Array.from({ length: Math.floor((w - 20) / 26) }, (_, i) => {
    const high = dice.whole(26, 44)
    return box(x + 13 + i * 26, y - 34 - row * 62 - high, 20, high, dice.pick(colors), 3)
  }))
  return shadow(x + w / 2, y, w * 1.04) + box(x, y - 276, w, 276, lighter(taste.wood, 0.25), 5)
    + boxes([0, 1, 2, 3].map(row => [x + 8, y - 34 - row * 62, w - 16, 8] as const), taste.wood) + goods.join('')
}

/**
 * Here x is the middle and y the floor. The top starts at y - 114, exactly where the two things on
 * it end (156 - 42 and 140 - 26).
 */
const counter = (taste: Taste, x: number, y: number) =>
  shadow(x, y, 250) + box(x - 120, y - 104, 240, 104, taste.dark, 6) + box(x - 130, y - 114, 260, 16, lighter(taste.wood, 0.2), 5)
  + box(x - 30, y - 156, 56, 42, '#2c3444', 5) + box(x + 52, y - 140, 40, 26, taste.soft, 4)

const seats = (taste: Taste) => [-72, 72].map(x => shadow(x, 0, 46) + box(x - 20, -34, 40, 9, taste.soft, 4) + line(svg`M${x - 13} -26v26m26 0v-26`, '#5b4a44', 5)).join('') + table(0, 0, 96, '#fffaf2')

const scenes = new Map<string, (stage: Stage, taste: Taste) => string>([
  ['空置', () => ''],
  ['货架', (stage, taste) => shelves(stage, taste, stage.w * 0.62, stage.h * 0.82, stage.w * 0.27) + counter(taste, stage.w * 0.34, stage.h * 0.92)],
  ['桌椅', ({ w, h }, taste) => [0.3, 0.68].map(part => pendant(w * part, h * 0.24, taste.soft) + at(w * part, h * 0.92, seats(taste), 1.5)).join('')],
  ['柜台', (stage, taste) => counter(taste, stage.w * 0.5, stage.h * 0.92) + shelves(stage, taste, stage.w * 0.12, stage.h * 0.82, stage.w * 0.2)],
])

/** The inside of a shop; a text such as "空置" tells how it is furnished. */
export const premises = scene(800, 600, stage => {
  const { w, h, text, turn, dice, record } = stage
  const taste = record.dice.pick(tastes)
  const lamps = dots([0.25, 0.5, 0.75].map(part => [w * part, h * 0.045] as const), 9, '#fff6d6')
  // The empty furnishing is a function too, so ?? keeps it. Its result '' is falsy, which also
  // drops the plant below.
  const things = (scenes.get(text) ?? turn([...scenes.values()]))(stage, taste)
  return shell(stage, taste, true) + front(stage, w * 0.2, h * 0.2, w * 0.6, h * 0.5 - 8) + lamps + things + (things && plant(w * 0.94, h * 0.95, 110, dice, '#ffffff'))
})
