import { lighter } from './kit/color'
import { person } from './kit/person'
import { kind } from './kit/stage'
import { at, box, disc, fade } from './kit/svg'

const grounds = ['#ffd9cf', '#cfe6fb', '#d9f0df', '#ffe8c2', '#e2dcfb', '#cdeeee', '#fbd7e3']

/** People with an odd id are women, those with an even one men, so that names can go with them. */
export const portrait = kind(400, 400, ({ w, h, dice, turn }) => {
  const ground = turn(grounds)
  return box(0, 0, w, h, ground)
    + fade(0.5, disc(w / 2, h / 2 - 10, 236, lighter(ground, 0.55)))
    + at(w / 2 - 300, h - 600, person(dice, turn([false, true])))
})
