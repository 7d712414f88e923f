/*
 * Draws the head of a campaign or contest page: the title at the left, a group of towers and one
 * motif at the right, over rays and a pale skyline. The id is looked up among the contests first
 * and then the campaigns, which gives the colours, and again in `art` for the motif, with a house
 * for an unknown id. The shape of the picture and whether it is a contest decide sizes and
 * positions.
 */
import * as campaigns from '../../src/pagesI/components/campaign/campaigns'
import { childrenContest, filmContest } from '../../src/components/contest/contests'
import { motifs, type Motif } from './kit/motifs'
import { wholeKind } from './kit/stage'
import { at, bold, box, disc, fade, gradient, label, line, shape, svg } from './kit/svg'
import { fit } from './kit/type'

/** What a campaign's pictures show beside the houses. */
const art: Record<string, Motif> = {
  fxzy2024: 'train', fxzy2023: 'house', fxzy2025: 'bus', fxzy2026: 'train', newyear2022: 'redPacket', 919: 'gift', goodhouse: 'shield',
  mjhx2024: 'key', hfz2024: 'search', fzh2026: 'speaker', haofang: 'calendar', youju: 'sofa', svideo: 'phone', 61: 'gift',
}

/**
 * The cord hangs from the top edge down to `y` and is not scaled; only the body below it is.
 */
const lantern = (x: number, y: number, size: number) =>
  line(svg`M${x} 0V${y}`, '#ffd88a', 3) + at(x, y, shape('M-34 8q-18 34 0 68h68q18 -34 0 -68z', '#ffc547') + line('M-12 10q-8 32 0 64M12 10q8 32 0 64', '#f2952f', 3)
    + box(-22, 0, 44, 10, '#f2952f', 4) + box(-22, 74, 44, 10, '#f2952f', 4) + line('M0 84v34M-9 84v24M9 84v24', '#ffd88a', 3), size)

/** The same colour in full light. */
const lit = (color: string) => '#' + [1, 3, 5].map(i => Math.min(255, Math.round(parseInt(color.slice(i, i + 2), 16) * 1.45) + 12).toString(16).padStart(2, '0')).join('')

/** The top of a campaign's page: its id is the campaign's folder, its text a title and a line, between "|". At its foot it becomes the page's ground. */
export const festival = wholeKind(750, 400, ({ w, h, id, text, dice }) => {
  const contest = [childrenContest, filmContest].find(({ folder }) => folder === id)
  // A contest's colour comes first, then the campaign's ground, then a red for ids that neither
  // list knows.
  const ground = contest?.colour ?? Object.values(campaigns).find(({ folder }) => folder === id)?.ground ?? '#a82318'
  // The foot fades from this colour with "00" added, which makes it fully transparent, so it has
  // to be a six-digit hex colour.
  const below = contest?.ground ?? ground
  const [title = '', more = ''] = text.split('|')
  // Wide strips such as 750 by 240 (3.1) get larger type for their height and no lanterns or
  // confetti; 750 by 400 (1.9) is not flat.
  const flat = w > h * 2.6
  const pad = w * 0.06
  const { size } = fit(title, w * 0.5, h * (flat ? 0.25 : 0.2), 1)
  // The header of a contest lies over its picture.
  const top = h * (contest ? 0.52 : flat ? 0.46 : 0.34)
  const small = h * (flat ? 0.11 : 0.075)
  // Nine wedges, each 0.3 radians wide and starting 0.7 after the last: 9 * 0.7 = 6.3, about one
  // full turn, so they are evenly spread.
  const rays = Array.from({ length: 9 }, (_, i) => svg`M${w * 0.76} ${h * 0.6}L${w * 0.76 + Math.cos(i * 0.7) * w} ${h * 0.6 + Math.sin(i * 0.7) * w}L${w * 0.76 + Math.cos(i * 0.7 + 0.3) * w} ${h * 0.6 + Math.sin(i * 0.7 + 0.3) * w}z`)
  const skyline = Array.from({ length: 22 }, (_, i) => {
    const high = h * dice.between(0.1, 0.3)
    return svg`M${i * w / 21 - 20} ${h}v${-high}h${w / 24}v${high}z`
  })
  // Kept to the upper right, away from the title. It is thrown even when lanterns take its place.
  const confetti = Array.from({ length: 12 }, () => disc(dice.between(w * 0.45, w), dice.between(0, h * 0.3), dice.between(4, 10), dice.pick(['#ffffff', '#ffd36b'])))
  return [
    `<defs>${gradient('ground', lit(ground), ground)}${gradient('foot', `${below}00`, below)}</defs>`,
    box(0, 0, w, h, 'url(#ground)'),
    fade(0.06, shape(rays.join(''), '#ffffff')),
    fade(0.16, disc(w * 0.76, h * 0.56, h * 0.42, '#ffffff')),
    fade(0.14, shape(skyline.join(''), '#ffffff')),
    box(0, h * (contest ? 0.85 : 0.7), w, h * 0.3, 'url(#foot)'),
    !flat && (/^fxzy|^newyear/.test(id) ? lantern(w * 0.9, h * 0.06, 0.8) + lantern(w * 0.59, h * 0.02, 0.55) : fade(0.8, confetti.join(''))),
    at(w * 0.76, h * 0.56, motifs.towers(), h * (flat ? 0.0034 : 0.0028)),
    at(w * 0.62, h * 0.74, motifs[art[id] ?? 'house'](), h * (flat ? 0.0014 : 0.0013)),
    label(pad, top, title, size, '#ffffff', bold),
    more && label(pad + 2, top + small * 1.9, more, fit(more, w * 0.44, small, 1).size, '#ffe9c9'),
  ].filter(Boolean).join('')
})
