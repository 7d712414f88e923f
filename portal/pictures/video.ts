import { aerial } from './aerial'
import { facade } from './facade'
import { person } from './kit/person'
import { kind, type Kind, type Stage } from './kit/stage'
import { at, box, disc, fade, gradient, line, shape, stripes, svg } from './kit/svg'
import { motifs, type Motif } from './kit/motifs'
import { plant } from './kit/furniture'
import { room } from './room'

/** Somebody who talks to the camera, in the lower part of the picture and beside its middle, where clients draw the play button. */
function speaker({ w, h, dice, turn }: Stage, rise = 0) {
  const scale = Math.min(w > h ? 0.82 : 0.7, h / 780)
  const x = w * dice.pick([0.25, 0.75])
  return at(x - 300 * scale, h - 600 * scale - rise, person(dice, turn([false, true])), scale)
}

const places: Record<string, Kind[]> = { 样板间: [room], 户型: [room], 航拍: [aerial], 交通: [facade], 小区: [facade, aerial] }

/** The cover of a short film: a consultant shows a home or the view; a text such as "航拍" chooses which. As in portraits, an odd id shows a woman. */
export const video = kind(450, 800, stage =>
  stage.turn(places[stage.text] ?? [room, facade, room, room, aerial]).draw(stage)
  + (stage.dice.chance(0.75) ? speaker(stage) : ''))

const studios = [['#ffb199', '#fd6f5a'], ['#9cc3fb', '#5a8def'], ['#a8e0cd', '#46ae93'], ['#cbbcfb', '#8a78ee'], ['#ffd792', '#ffa04d']] as const
const shown: Motif[] = ['towers', 'house', 'redPacket', 'map', 'gift']

/** The cover of a live broadcast: a studio with a desk and what is talked about. */
export const live = kind(450, 800, stage => {
  const { w, h, dice, turn } = stage
  const [pale, full] = turn(studios)
  const desk = h - Math.min(h * 0.2, 170)
  const tall = h > w
  const seat = w * (tall ? 0.29 : 0.3)
  const heart = (x: number, y: number, size: number, color: string) =>
    at(x, y, shape('M0 10C-34 -14 -16 -38 0 -20C16 -38 34 -14 0 10z', color), size)
  return [
    `<defs>${gradient('ground', pale, full)}</defs>`, box(0, 0, w, h, 'url(#ground)'),
    fade(0.16, stripes(0, 0, w, h, '#ffffff', 26, 74)),
    fade(0.35, disc(seat, desk - 250, 250, '#ffffff')), line(svg`M${seat - 218} ${desk - 250}a218 218 0 1 0 436 0a218 218 0 1 0 -436 0`, '#fffbe9', 17),
    tall && at(w * 0.56, desk - 545, motifs[turn(shown)](), 0.9),
    plant(w * 0.93, desk + 20, 230, dice),
    at(seat - 246, desk - 440, person(dice, turn([false, true])), 0.82),
    box(0, desk, w, h, '#fff7ec'), box(0, desk, w, 15, '#ffffff'), fade(0.5, stripes(0, desk + 15, w, h, pale, 3, 60)),
    line(svg`M${w * 0.47} ${desk}v-62l-22 -36`, '#3a4468', 7, 'stroke-linecap="round"'), line(svg`M${w * 0.47 - 24} ${desk - 102}l-12 -20`, '#3a4468', 25, 'stroke-linecap="round"'),
    at(w * 0.72, desk - 56, motifs[tall ? 'towers' : turn(shown)](), tall ? 0.62 : 0.9),
    ([[0.9, 0.36, 1.5], [0.83, 0.28, 1], [0.93, 0.2, 0.8], [0.86, 0.13, 1.2]] as const).map(([x, y, size], i) => fade(0.9 - i * 0.16, heart(w * x, h * y, size, i % 2 ? '#ffffff' : '#ff4f6a'))),
  ].flat().filter(Boolean).join('')
})
