/*
 * Draws article covers, either a motif on a round stage before a skyline or a view borrowed from
 * another kind of picture. Any text leads to the motif; without one, the id takes its turn through
 * a list in which the motif fills five of eight places.
 */
import { aerial } from './aerial'
import { facade } from './facade'
import { lighter } from './kit/color'
import { cloud, light, skyline } from './kit/light'
import { motifs, type Motif } from './kit/motifs'
import { motifFor } from './kit/offers'
import { scene, type Stage } from './kit/stage'
import { at, box, disc, fade, gradient, oval } from './kit/svg'
import { room } from './room'

/**
 * Used when the text is empty or `motifFor` finds nothing in it.
 */
const themes: Motif[] = ['chart', 'contract', 'crane', 'key', 'handshake', 'train', 'savings', 'map', 'speaker', 'calendar', 'search', 'house']
const grounds = [['#cfe6fb', '#f3f9ff'], ['#ffd9cb', '#fff4ec'], ['#cdeee2', '#f3fbf6'], ['#ffe5b8', '#fff8e8'], ['#dcd8fb', '#f7f5ff'], ['#ff8f6f', '#ffc9a3'], ['#5b8def', '#a9ccfa']] as const

/** A thing on a stage in front of the city. */
function still(stage: Stage) {
  const { w, h, text, dice, turn } = stage
  const [top, low] = turn(grounds)
  // A copy of the noon light with two colours replaced by ones from the chosen ground, which the
  // skyline is then drawn with.
  const day = { ...light('noon'), far: top, low: lighter(top, 0.55) }
  const floor = h * 0.8
  // `cropped` always hands over a scene 600 high and at least as wide, so this comes to about
  // 1.82. The motif and the width of its stage both grow with it.
  const scale = Math.min(w, h) / 330
  return `<defs>${gradient('ground', top, low)}</defs>` + box(0, 0, w, h, 'url(#ground)')
    + fade(0.5, disc(w / 2, h * 0.48, Math.min(w, h) * 0.42, '#ffffff'))
    + fade(0.9, cloud(w * 0.06, h * 0.24, 34, '#ffffff') + cloud(w * 0.76, h * 0.17, 42, '#ffffff'))
    + skyline(stage, dice, day, floor) + box(0, floor, w, h - floor, lighter(top, 0.35))
    + oval(w / 2, floor + 34, scale * 165, 40, lighter(top, 0.2)) + oval(w / 2, floor + 20, scale * 165, 40, '#ffffff')
    + at(w / 2, floor + 16 - scale * 98, motifs[motifFor(text) ?? turn(themes)](), scale)
}

/** The cover of an article; a text tells what it is about. */
export const news = scene(400, 300, stage =>
  (stage.text ? still : stage.turn([still, facade.draw, still, still, room.draw, still, still, aerial.draw]))(stage))
