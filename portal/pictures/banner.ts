/*
 * Lays out an advertisement for whatever size is asked for. Wording and colours are chosen first,
 * then the motif is sized and placed, and the text gets the room that is left. Each measure builds
 * on those before it, so their order matters. Narrow and very flat formats have their own
 * proportions; the drawing at the end only uses the finished numbers.
 */
import { accent, darker, lighter } from './kit/color'
import { motifs } from './kit/motifs'
import { motifFor, offers } from './kit/offers'
import { wholeKind } from './kit/stage'
import { at, bold, box, disc, fade, gradient, label, line, middle, shape, svg } from './kit/svg'
import { fit, slogans } from './kit/type'

/**
 * Colours are chosen as a set, because `title` and `more` must be readable on the ground and
 * `word` on the button.
 */
const grounds = [
  { from: accent, to: '#ff9d6c', title: '#ffffff', more: '#fff0e2', button: '#ffffff', word: accent },
  { from: '#fff1e3', to: '#ffd5bf', title: '#d8412f', more: '#9a5a48', button: accent, word: '#ffffff' },
  { from: '#3f6fe0', to: '#7fb2fb', title: '#ffffff', more: '#e3eeff', button: '#ffd36b', word: '#7a4a08' },
  { from: '#ffb545', to: '#ff8552', title: '#ffffff', more: '#fff4dc', button: '#ffffff', word: '#e8682f' },
  { from: '#e2f4ec', to: '#b4e2d3', title: '#17705f', more: '#3f8575', button: '#1f9d8b', word: '#ffffff' },
  { from: '#7d6ff0', to: '#c28cf3', title: '#ffffff', more: '#f1e9ff', button: '#ffd36b', word: '#6a3c08' },
  { from: '#2c3a6e', to: '#5a6fc0', title: '#ffe9c9', more: '#cfd8f5', button: accent, word: '#ffffff' },
]

/** A wide advertisement; a text is its slogan, and what follows its first space stands smaller below. */
export const banner = wholeKind(750, 240, ({ w, h, text, dice, turn }) => {
  const offer = turn(offers)
  const ground = turn(grounds)
  const [slogan, more] = text ? slogans(text) : offer
  // 750 by 150 is a strip, 300 by 300 is upright, and the usual 750 by 240 is neither.
  const strip = w > h * 4.4
  const upright = w < h * 1.25
  // The lower corners are left to the word "广告".
  const free = h - w * (upright ? 0.13 : 0.055)
  const scale = upright ? Math.min(w * 0.003, free * 0.0019) : Math.min(free * (strip ? 0.0043 : 0.0038), w * 0.0019)
  const pad = Math.min(w * 0.06, 90)
  const artX = upright ? w / 2 : w - scale * 115 - pad * 0.8
  const artY = upright ? free * 0.97 - scale * 105 : free * 0.52
  // At 750 by 240 the scale is about 0.755 and the motif's middle is at 627, which leaves the text
  // about 484 beside it.
  const room = upright ? w - pad * 2 : artX - scale * 130 - pad
  const unit = Math.min(h, 600)
  // A title may take two rows only where no smaller line follows and the format is not a strip.
  const title = fit(slogan, room, unit * (strip ? 0.27 : upright ? 0.15 : 0.21), strip || more ? 1 : 2)
  const small = fit(more, room, unit * (strip ? 0.15 : upright ? 0.075 : 0.105), 1).size
  const button = strip ? 0 : unit * (upright ? 0.12 : 0.16)

  // Adds up title, smaller line and button, so that the block can be centred as a whole. A
  // full-size title of one row at 750 by 240 gives 58.5 + 40.3 + 50.4 = 149.2, and `top` is then
  // about 24.8. A strip has no button and adds 0 for it.
  const high = title.rows.length * title.size * 1.16 + (more ? small * 1.6 : 0) + (button && button + unit * 0.05)
  const top = ((upright ? artY - scale * 110 : free) - high) / 2
  const below = top + title.rows.length * title.size * 1.16
  const press = top + high - button
  const glow = lighter(ground.to, 0.35)
  const confetti = Array.from({ length: 9 }, () => {
    const [x, y, fill] = [dice.between(w * 0.5, w), dice.between(0, h), dice.pick(['#ffffff', '#ffd36b', glow])]
    return dice.chance(0.5) ? disc(x, y, dice.between(5, 12), fill) : line(svg`M${x} ${y}l${dice.between(12, 22)} ${dice.between(-14, 14)}`, fill, 9, 'stroke-linecap="round"')
  })
  // The motif is painted before the text, which stays on top. A given text without a matching
  // motif gets the towers; a ready offer names its own.
  return [
    `<defs>${gradient('ground', ground.from, ground.to, 'slant')}</defs>`,
    box(0, 0, w, h, 'url(#ground)'),
    fade(0.32, disc(artX, artY + unit * 0.1, unit * 0.62, glow) + disc(0, h, unit * 0.42, glow)),
    fade(0.22, shape(svg`M0 ${h}Q${w * 0.24} ${h * 0.7} ${w * 0.5} ${h * 0.92}T${w} ${h * 0.8}V${h}z`, darker(ground.from, 0.3))),
    fade(0.8, confetti.join('')),
    at(artX, artY, motifs[text ? motifFor(text) ?? 'towers' : offer[2]](), scale),
    title.rows.map((row, i) => label(pad, top + title.size * (0.9 + i * 1.16), row, title.size, ground.title, bold)),
    more && label(pad + 2, below + small * 1.12, more, small, ground.more),
    button > 0 && box(pad, press, button * 3.3, button, ground.button, button / 2)
      + label(pad + button * 1.45, press + button * 0.69, '立即查看', button * 0.52, ground.word, `${bold} ${middle}`)
      + line(svg`M${pad + button * 2.72} ${press + button * 0.34}l${button * 0.15} ${button * 0.16}l${-button * 0.15} ${button * 0.16}`, ground.word, 6, 'stroke-linecap="round" stroke-linejoin="round"'),
  ].flat().filter(Boolean).join('')
})
