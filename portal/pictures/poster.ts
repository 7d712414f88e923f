/*
 * Draws tall posters of two sorts: introductions to the client, with a title above a composed
 * illustration, and launch advertisements, with a coloured veil over a view of buildings. The id
 * and the text decide between them in `poster`. Each introduction is an entry in `guide` whose
 * `art` is assembled from motifs and the small helpers for cards and chat bubbles, and `guidePage`
 * sets it on the common background.
 */
import { aerial } from './aerial'
import { facade } from './facade'
import { accent, lighter } from './kit/color'
import { motifs } from './kit/motifs'
import { person } from './kit/person'
import { kind, type Stage } from './kit/stage'
import { at, bold, box, disc, fade, gradient, label, line, middle, oval, shape, svg } from './kit/svg'
import { fit, slogans } from './kit/type'

/**
 * `from` and `to` are the upper and lower colour of the background; `art` returns content centred
 * on (0, 0) and leaves placing it to `guidePage`.
 */
interface Page { title: string; more: string; from: string; to: string; art: (stage: Stage) => string }

/**
 * `turn` is an angle in degrees here, not the choice by id of a stage. Shadow, card and content
 * share one group and so tilt together. The content has to stay within -100 to 100 across and -74
 * to 72 down.
 */
const card = (x: number, y: number, turn: number, content: string) =>
  svg`<g transform="translate(${x} ${y}) rotate(${turn})">` + fade(0.16, box(-92, -64, 200, 146, '#1d2448', 18)) + box(-100, -74, 200, 146, '#ffffff', 18) + content
    + '</g>'

/**
 * The lower half of a card, in the card's own coordinates: the price and bars that stand for text.
 * It leaves the space above for a small picture.
 */
const rows = (price: string, color: string) =>
  label(-82, 22, price, 25, accent, bold) + box(-82, 36, 116, 9, '#dfe4ee', 4) + box(-82, 52, 74, 9, '#eef1f6', 4) + box(52, 34, 34, 22, lighter(color, 0.7), 6)

/**
 * `x` is the edge with the tail: the right one for one's own message, the left one for the other
 * side, so the bubble grows away from its speaker.
 */
const bubble = (x: number, y: number, text: string, mine: boolean) => {
  // Counts 25 for each character, the same as the font size, plus 22 on either side, which suits
  // full-width characters. Eight of them give 244, so one's own bubble at x = 50 begins at -194.
  // Spreading the text counts whole characters, not halves of surrogate pairs.
  const w = [...text].length * 25 + 44
  const left = mine ? x - w : x
  return fade(0.1, box(left + 4, y + 7, w, 62, '#1d2448', 22)) + box(left, y, w, 62, mine ? accent : '#ffffff', 22)
    + shape(mine ? svg`M${x - 8} ${y + 20}l20 -8l-12 32z` : svg`M${x + 8} ${y + 20}l-20 -8l12 32z`, mine ? accent : '#ffffff')
    + label(left + 22, y + 40, text, 25, mine ? '#ffffff' : '#3a4468')
}

/** What the client can do, one page each; drawn around (0, 0), about 520 wide and high. */
const guide: Page[] = [
  { title: '新房', more: '全城新盘 一手掌握', from: '#ff8462', to: '#ffc7a1', art: () =>
    at(0, 60, motifs.towers(), 1.95) + card(-152, -160, -7, box(-82, -58, 164, 50, '#bfe3f7', 8) + box(-40, -44, 22, 36, '#ffffff') + box(-12, -54, 26, 46, accent) + rows('12800元/㎡', accent)) + at(206, -176, motifs.gift(), 0.5) },
  { title: '二手房', more: '真实房源 放心挑选', from: '#4f86ee', to: '#a9d0fc', art: () =>
    at(0, 76, motifs.house(), 1.75) + card(150, -176, 7, box(-82, -58, 164, 50, '#ffe0cf', 8) + box(-50, -34, 74, 26, '#3b86f7', 8) + rows('98万', '#3b86f7')) + at(-186, -128, motifs.shield(), 0.62) },
  { title: '地图找房', more: '画个圈 找到理想家', from: '#35ad92', to: '#b5ead4', art: () =>
    at(0, 40, motifs.map(), 2.3) + line('M-196 30Q-210 -120 -30 -150T196 -40T90 170T-196 30z', '#ffffff', 8, 'stroke-dasharray="20 15" stroke-linecap="round"') + at(170, -186, motifs.search(), 0.62) },
  { title: '微聊', more: '随时问 顾问马上答', from: '#7d6ff0', to: '#cfc2fc', art: ({ dice }) =>
    `<clipPath id="me"><circle cx="300" cy="300" r="262"/></clipPath>` + [[-166, -60, true], [170, 128, false]].map(([x, y, woman]) =>
      disc(Number(x), Number(y), 104, '#ffffff') + at(Number(x) - 105, Number(y) - 105, `<g clip-path="url(#me)">${box(0, 0, 600, 600, woman ? '#ffe3d3' : '#cfe6fb')}${person(dice, Boolean(woman))}</g>`, 0.35)).join('')
      + bubble(-40, -116, '这套房还在吗？', false) + bubble(50, 42, '在的，可以约看！', true) + bubble(50, 126, '明天上午怎么样', true) + bubble(-232, 214, '好，到时见', false) },
]

/**
 * The background is painted first and the illustration last. It is moved to the centre of the two
 * pale discs but not scaled, so it has to fit the stage's width of 600 as drawn.
 */
function guidePage(page: Page, stage: Stage) {
  const { w, h } = stage
  const middleY = h * 0.56
  return [
    `<defs>${gradient('ground', page.from, page.to)}</defs>`, box(0, 0, w, h, 'url(#ground)'),
    fade(0.16, disc(w * 0.92, h * 0.08, 190, '#ffffff') + disc(w * 0.04, h * 0.36, 90, '#ffffff')),
    fade(0.3, disc(w / 2, middleY, 290, '#ffffff')), fade(0.3, disc(w / 2, middleY, 228, '#ffffff')),
    shape(svg`M0 ${h * 0.8}Q${w * 0.5} ${h * 0.73} ${w} ${h * 0.8}V${h}H0z`, lighter(page.to, 0.55)),
    label(w / 2, h * 0.2, page.title, 78, '#ffffff', `${middle} ${bold} letter-spacing="6"`),
    label(w / 2, h * 0.2 + 58, page.more, 32, '#ffffff', `${middle} letter-spacing="2"`),
    at(w / 2, middleY, page.art(stage)),
  ].flat().join('')
}

/**
 * Name and line are taken together, for advertisements without a text of their own.
 */
const launches = [['江湾云庭', '一线江景 臻品现房'], ['云栖里', '公园旁的理想三居'], ['滨江壹号院', '城市封面 即将加推'], ['青禾小镇', '首付三成 安个好家']] as const

/** Over a whole screen: 1 to 4 introduce the client, any other is a project's launch advertisement. */
export const poster = kind(1080, 1920, stage => {
  const { w, h, id, text, turn } = stage
  // Only ids that read as 1 to 4 find a page; "0", "5" or "3-1" give `undefined`.
  const page = guide[Number(id) - 1]
  // A text always leads to an advertisement, even for the ids that have a page.
  if (page && !text) return guidePage(page, stage)
  const [name, more] = text ? slogans(text) : turn(launches)
  // Up to two rows within 468 of the 600 across. A name of four full-width characters stays in one
  // row at the full 92.
  const title = fit(name, w * 0.78, 92)
  const top = h * 0.15
  // Where the rows of the title end; the smaller line and the button hang from here and move down
  // with a second row. One row at 92 on a stage 1067 high gives 160 + 106 = 266.
  const below = top + title.rows.length * title.size * 1.15
  // The view fills the lower 70 percent, and the veil follows it because it has to cover the
  // view's upper edge: it reaches down to 36 percent at the sides and further in the middle.
  // `flat` opens the list of title rows, and `filter` removes an empty second line.
  return [
    at(0, h * 0.3, turn([facade, facade, aerial]).draw({ ...stage, h: h * 0.7 })),
    `<defs>${gradient('veil', accent, '#ff9a6b')}</defs>`,
    fade(0.94, shape(svg`M0 0H${w}V${h * 0.36}Q${w / 2} ${h * 0.45} 0 ${h * 0.36}z`, 'url(#veil)')),
    fade(0.14, disc(w * 0.9, h * 0.05, 170, '#ffffff') + oval(w * 0.05, h * 0.3, 110, 110, '#ffffff')),
    title.rows.map((row, i) => label(w / 2, top + title.size * (0.6 + i * 1.15), row, title.size, '#ffffff', `${middle} ${bold} letter-spacing="4"`)),
    more && label(w / 2, below + 22, more, fit(more, w * 0.8, 34, 1).size, '#fff3e2', middle),
    box(w / 2 - 96, below + 54, 192, 54, '#ffffff', 27), label(w / 2, below + 90, '预约看房', 27, accent, `${middle} ${bold}`),
  ].flat().filter(Boolean).join('')
})
