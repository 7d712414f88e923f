import { darker, lighter } from './kit/color'
import { car, hedge, tree, walker, water } from './kit/garden'
import { light, sky, skyline, type Light, type Time } from './kit/light'
import { kind, type Stage } from './kit/stage'
import { box, fade, line, stripes, svg } from './kit/svg'
import { roofs, styles, tower, walls } from './kit/tower'

const times: Time[] = ['noon', 'evening', 'morning', 'clear', 'dusk', 'noon', 'morning', 'night']

function towers({ w, h, dice, turn }: Stage, day: Light, ground: number) {
  const look = { style: turn(styles), roof: dice.pick(roofs), wall: turn(walls, 2), floor: dice.between(15, 19) }
  const count = dice.whole(3, 4) + Math.round((w / h - 1.3) * 2)
  const step = w / (count + 0.4)
  const peak = dice.between(0, count - 1)
  const order = Array.from({ length: count }, (_, i) => i).sort((a, b) => Math.abs(b - peak) - Math.abs(a - peak))
  return order.map((i) => {
    const near = 1 - Math.abs(i - peak) / count
    const width = step * (0.66 + near * 0.2)
    return tower(step * (i + 0.3) + dice.between(-8, 8), ground, width, h * (0.3 + near * 0.32 + dice.between(0, 0.04)), look, dice, day)
  }).join('')
}

function garden({ w, h, dice, turn }: Stage, day: Light, ground: number) {
  const row = Array.from({ length: Math.round(w / 62) }, (_, i) => tree(i * 66 + dice.between(0, 40), ground + 8, dice.between(54, 105), dice, day))
  const people = Array.from({ length: dice.whole(2, 4) }, () => walker(dice.between(w * 0.08, w * 0.92), ground + dice.between(40, 56), 34, dice, day))
  const front = turn([
    () => water(ground + 52, w, h - ground - 52, dice, day) + box(0, ground + 48, w, 7, day.on('#f3ead9')),
    () => box(0, ground + 52, w, h, day.on('#5a6479')) + stripes(0, ground + 86, w, 5, day.on('#f4f1e6'), 46, 84)
      + car(dice.between(0.1, 0.6) * w, ground + 92, 108, dice.pick(['#fd5f4c', '#3b86f7', '#ffffff', '#ffb43f']), day),
    () => box(0, ground + 52, w, h, day.on('#8ccb76')) + fade(0.5, line(svg`M0 ${h - 8}Q${w * 0.4} ${h - 60} ${w} ${h - 30}`, day.on('#fff3d8'), 20)),
  ])()
  return [
    hedge(0, ground + 14, w, 34, dice, day),
    row,
    box(0, ground + 12, w, 46, day.on('#eadfcb')),
    box(0, ground + 12, w, 5, lighter(day.on('#7cbc6b'), 0.1)),
    front,
    people,
  ].flat().join('')
}

export const facade = kind(800, 600, (stage) => {
  const { h, dice, turn } = stage
  const day = light(turn(times))
  const ground = h * 0.78
  return sky(stage, day) + skyline(stage, dice, day, ground) + towers(stage, day, ground + 10) + garden(stage, day, ground)
    + fade(0.1, box(0, h - 6, stage.w, 6, darker(day.top, 0.5)))
})
