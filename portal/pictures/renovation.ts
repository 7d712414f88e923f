/*
 * Draws homes around the time of renovation: a bare room, a split picture, a painter at work and a
 * table of colour cards. The scene picks a taste, then takes the drawing named by the text or,
 * failing that, one from a list that also holds finished rooms. This works because the drawings
 * share one signature, stage and taste in, markup out. The split picture reuses the bare room and
 * the finished rooms, while bucket and ladder are props placed by their foot point.
 */
import { darker, lighter, mix } from './kit/color'
import { shadow } from './kit/furniture'
import { motifs } from './kit/motifs'
import { scene, type Stage } from './kit/stage'
import { at, box, disc, fade, line, oval, shape, stripes, svg } from './kit/svg'
import { bath } from './rooms/bath'
import { bedroom } from './rooms/bedroom'
import { kitchen } from './rooms/kitchen'
import { living } from './rooms/living'
import { shell, tastes, type Taste } from './rooms/shell'

const bucket = (x: number, y: number, color: string) =>
  shadow(x, y, 70) + line(svg`M${x - 24} ${y - 50}q24 -40 48 0`, '#8a97ab', 4) + shape(svg`M${x - 28} ${y - 54}h56l-6 54h-44z`, '#eef1f6') + oval(x, y - 54, 28, 8, color)
    + shape(svg`M${x - 16} ${y - 54}h14v26q-7 9 -14 0z`, color)

/**
 * The rails lean from 34 off the middle at the floor to 12 at the top. Five rungs sit at sixths of
 * the height, each starting 4 further in and 8 shorter: with high = 300 the third is at y - 150
 * and 44 wide.
 */
const ladder = (x: number, y: number, high: number) =>
  line(svg`M${x - 34} ${y}L${x - 12} ${y - high}H${x + 12}L${x + 34} ${y}`, '#f2a03d', 9, 'stroke-linejoin="round"')
  + line([1, 2, 3, 4, 5].map(i => svg`M${x - 34 + i * 4} ${y - i * high / 6}h${68 - i * 8}`).join(''), '#d98a2b', 7)

/** The bare room before the work. */
function bare(stage: Stage, taste: Taste) {
  const { w, h, dice } = stage
  // Three rows of three bricks, the middle row pushed 20 to the right for the bond. Brick 4 is
  // column 1 of row 1, so it lands 46 + 20 = 66 across and 24 down from the first.
  const bricks = Array.from({ length: 9 }, (_, i) => svg`M${w * 0.16 + i % 3 * 46 + Math.floor(i / 3) % 2 * 20} ${h * 0.3 + Math.floor(i / 3) * 24}h40v18h-40z`)
  // The shell reads just wall and wood from the taste, so greying these two is enough to make the
  // room look raw.
  return shell(stage, { ...taste, wall: '#cfd2d6', wood: '#b5b8bd' })
    + shape(bricks.join(''), '#c98b72') + line(svg`M${w * 0.3} ${h * 0.08}v${h * 0.2}h60M${w * 0.62} ${h * 0.08}v${h * 0.4}`, '#7f8794', 4)
    + box(w * 0.36, h * 0.2, w * 0.2, h * 0.3, '#bfe0f2')
    + line(svg`M${w * 0.36} ${h * 0.2}h${w * 0.2}v${h * 0.3}h${-w * 0.2}zM${w * 0.46} ${h * 0.2}v${h * 0.3}`, '#9aa3b0', 9)
    + ladder(w * 0.2, h * 0.86, 270) + bucket(w * 0.34, h * 0.9, dice.pick(['#fd8a73', '#8fb7a8', '#f2b24c'])) + box(w * 0.38, h * 0.93, 130, 16, '#d9ae82', 3)
    + box(w * 0.39, h * 0.905, 120, 15, '#c99c70', 3)
}

/** Half before, half after. */
function compare(stage: Stage, taste: Taste) {
  const { w, h, turn } = stage
  const x = w / 2
  // The finished room is drawn whole and the bare one laid over its left part through the clip.
  // Both shells measure from the same w and h, so their corners meet at the cut. The clip edge and
  // the white line share their end points, x + 30 at the top and x - 30 at the bottom; change them
  // together or the seam shows.
  return turn([living, bedroom, kitchen, bath])(stage, taste)
    + svg`<clipPath id="half"><path d="M0 0H${x + 30}L${x - 30} ${h}H0z"/></clipPath><g clip-path="url(#half)">` + bare(stage, taste) + '</g>'
    + line(svg`M${x + 30} 0L${x - 30} ${h}`, '#ffffff', 9) + disc(x, h / 2, 31, '#ffffff')
    + line(svg`M${x - 9} ${h / 2 - 9}l-9 9l9 9M${x + 9} ${h / 2 - 9}l9 9l-9 9`, '#fd5f4c', 6, 'stroke-linecap="round" stroke-linejoin="round"')
}

/** Somebody paints a wall. */
function painting(stage: Stage, taste: Taste) {
  const { w, h, dice } = stage
  const color = dice.pick([taste.soft, taste.calm, lighter(taste.dark, 0.3)])
  // The point on the floor between the painter's feet; body, arms and roller are all measured from
  // it.
  const [x, y] = [w * 0.62, h * 0.9]
  const skin = dice.pick(['#f3c39d', '#e8b08a', '#f8d3b4'])
  const coat = '#3b6fd6'
  // Strips start 62 apart and are stroked 66 wide, so neighbours overlap by 4 and leave no wall
  // between them. The uneven lower ends show that the work is still going on.
  const done = Array.from({ length: 7 }, (_, i) => svg`M${w * 0.11 + i * 62} ${h * 0.1}V${h * (0.46 + dice.between(0, 0.2))}`)
  // The round caps reach 33 beyond the strips, over the ceiling and the left side wall, so both
  // are painted again afterwards to cut the colour off at the edges.
  return shell(stage, taste) + line(done.join(''), color, 66, 'stroke-linecap="round"') + fade(0.25, line(done.join(''), '#ffffff', 3))
    + box(0, 0, w * 0.09, h * 0.7, darker(taste.wall, 0.09)) + shape(svg`M0 0H${w}L${w * 0.91} ${h * 0.08}H${w * 0.09}z`, lighter(taste.wall, 0.6))
    + shape(svg`M${w * 0.05} ${h * 0.8}H${w * 0.95}L${w} ${h * 0.97}H0z`, '#fffdf7') + fade(0.08, stripes(w * 0.05, h * 0.8, w * 0.9, h * 0.17, '#1d2448', 3, 70))
    + ladder(w * 0.84, h * 0.9, 300) + bucket(w * 0.3, h * 0.93, color) + bucket(w * 0.4, h * 0.95, taste.soft)
    + shadow(x, y, 120) + line(svg`M${x - 16} ${y - 130}l-12 122M${x + 16} ${y - 130}l14 122`, darker(coat, 0.25), 32, 'stroke-linecap="round"')
    + line(svg`M${x - 34} ${y - 4}h-8M${x + 34} ${y - 4}h10`, '#5b4a44', 15, 'stroke-linecap="round"')
    + box(x - 42, y - 262, 84, 144, '#fff7ea', 30) + box(x - 36, y - 212, 72, 100, coat, 12) + line(svg`M${x - 24} ${y - 256}v50M${x + 24} ${y - 256}v50`, coat, 11)
    + line(svg`M${x - 30} ${y - 236}L${x - 92} ${y - 300}`, mix(skin, '#fff7ea', 0.2), 25, 'stroke-linecap="round"')
    + line(svg`M${x + 34} ${y - 236}l22 74`, skin, 24, 'stroke-linecap="round"')
    + box(x - 13, y - 284, 26, 34, skin, 10) + disc(x, y - 306, 37, skin) + shape(svg`M${x - 40} ${y - 312}q0 -38 40 -38t40 38z`, color)
    + box(x - 58, y - 318, 60, 11, darker(color, 0.2), 5)
    + at(x - 128, y - 352, line('M36 52L6 10', '#8a97ab', 7, 'stroke-linecap="round"') + box(-38, -18, 86, 30, darker(color, 0.08), 9))
}

/** Colour cards and tools on a table. */
const tools = ({ w, h }: Stage, taste: Taste) =>
  box(0, 0, w, h, lighter(taste.calm, 0.55)) + fade(0.5, disc(w / 2, h / 2, 250, '#ffffff'))
  + [taste.soft, taste.calm, taste.wood, taste.dark, '#f2c14e'].map((color, i) =>
    svg`<g transform="translate(${w / 2 - 130} ${h * 0.86}) rotate(${-46 + i * 19})">` + box(-36, -290, 72, 270, color, 9) + box(-36, -74, 72, 54, '#ffffff', 9) + '</g>').join('')
  + at(w / 2 + 150, h * 0.4, motifs.roller(), 1.35) + at(w / 2 + 190, h * 0.88, bucket(0, 0, taste.soft), 1.5)

const named = new Map([['改造前后', compare], ['刷墙', painting], ['选色', tools]])

/** Homes before, during and after the work; a text such as "刷墙" chooses which. */
export const renovation = scene(800, 600, stage => {
  const taste = stage.dice.pick(tastes)
  return (named.get(stage.text) ?? stage.turn([compare, living, painting, bedroom, tools, compare, kitchen, painting, bath]))(stage, taste)
})
