/*
 * Draws floating stickers, a motif on a pale disc above a banner with a short word, and also the
 * two layers of a red envelope. The id decides first: "back" and "pocket" lead to the layers,
 * which ignore the text, and any other id gives a sticker. A given text replaces the word and
 * steers the choice of motif.
 */
import { accent, darker } from './kit/color'
import { motifs, type Motif } from './kit/motifs'
import { motifFor } from './kit/offers'
import { wholeKind, type Stage } from './kit/stage'
import { at, bold, box, disc, fade, gradient, label, line, middle, shape, svg } from './kit/svg'
import { fit } from './kit/type'

/**
 * Word and motif are chosen as a pair, so that they belong together.
 */
const stickers: [string, Motif][] = [['领红包', 'redPacket'], ['抽好礼', 'gift'], ['约专车', 'bus'], ['问顾问', 'chat'], ['查房价', 'chart'], ['算月供', 'savings'], ['看直播', 'speaker']]
const gold = '#ffd88a'

/** The inside of an opened red envelope, whose texts the client writes itself. */
const back = ({ w, h }: Stage) => {
  // Twelve wedges, each 15 degrees wide with 15 degrees free after it: the first runs from 0 to
  // 15, the next from 30 to 45. They reach 900 from the centre, and the clip path trims them to
  // the rounded card.
  const rays = Array.from({ length: 12 }, (_, i) => svg`M${w / 2} ${h * 0.42}L${w / 2 + Math.cos(i * Math.PI / 6) * 900} ${h * 0.42 + Math.sin(i * Math.PI / 6) * 900}L${w / 2 + Math.cos((i + 0.5) * Math.PI / 6) * 900} ${h * 0.42 + Math.sin((i + 0.5) * Math.PI / 6) * 900}z`)
  return `<defs>${gradient('red', '#ff7a5c', '#e23c2e')}<clipPath id="card"><rect width="${w}" height="${h}" rx="44"/></clipPath></defs><g clip-path="url(#card)">`
    + box(0, 0, w, h, 'url(#red)') + fade(0.08, shape(rays.join(''), '#ffffff'))
    + fade(0.5, line(svg`M28 ${h}V60q0 -32 32 -32H${w - 60}q32 0 32 32V${h}`, gold, 3))
    + ([[0.12, 0.12], [0.88, 0.16], [0.08, 0.36], [0.93, 0.4]] as const).map(([x, y]) => at(w * x, h * y, disc(0, 0, 22, '#f2a52b') + disc(-2, -2, 19, gold) + box(-7, -7, 14, 14, '#f2a52b'))).join('')
    + '</g>'
}

/** The pocket in front of it, open at the top. */
const pocket = ({ w, h }: Stage) =>
  `<defs>${gradient('red', '#ff6a50', '#d93326')}</defs>`
  + fade(0.15, shape(svg`M0 ${h * 0.02}Q${w / 2} ${h * 0.42} ${w} ${h * 0.02}V${h * 0.3}H0z`, '#7a1410'))
  + shape(svg`M0 ${h * 0.06}Q${w / 2} ${h * 0.46} ${w} ${h * 0.06}V${h - 44}q0 44 -44 44H44q-44 0 -44 -44z`, 'url(#red)')
  + line(svg`M0 ${h * 0.06}Q${w / 2} ${h * 0.46} ${w} ${h * 0.06}`, gold, 5)

/** A floating sticker; "back" and "pocket" are the two layers of the red envelope. */
export const popup = wholeKind(200, 200, stage => {
  const { w, h, id, text, turn } = stage
  // Both layers have to be handled before a sticker is chosen, as any other id would get one.
  if (id === 'back') return back(stage)
  if (id === 'pocket') return pocket(stage)
  // A text of the caller's own falls back to the gift when no motif matches it; without a text the
  // id takes a pair from the list.
  const [word, art] = text ? [text, motifFor(text) ?? 'gift'] as const : turn(stickers)
  // On the square stage of 600 there is room for 444: three full-width characters keep the size of
  // 92, five shrink to 88.8.
  const { size } = fit(word, w * 0.74, 92, 1)
  // The folded ends are drawn before the banner so that it covers their inner edges. The banner
  // runs from h - 166 to h - 40, hence the centre at h - 103 for the word.
  return fade(0.2, disc(w / 2, h * 0.44, 250, '#ffb39f')) + disc(w / 2, h * 0.44, 222, '#fff3ea')
    + at(w / 2, h * 0.42, motifs[art](), 1.85)
    + shape(svg`M${w * 0.04} ${h - 138}h60v112h-60l26 -56zM${w * 0.96} ${h - 138}h-60v112h60l-26 -56z`, darker(accent, 0.3))
    + box(w * 0.1, h - 166, w * 0.8, 126, accent, 22) + box(w * 0.1 + 10, h - 156, w * 0.8 - 20, 106, '#ff7f68', 15)
    + label(w / 2, h - 103 + size * 0.36, word, size, '#ffffff', `${middle} ${bold}`)
})
