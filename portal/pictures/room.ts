import { scene } from './kit/stage'
import { balcony } from './rooms/balcony'
import { bath } from './rooms/bath'
import { bedroom } from './rooms/bedroom'
import { dining } from './rooms/dining'
import { kitchen } from './rooms/kitchen'
import { living } from './rooms/living'
import { nursery } from './rooms/nursery'
import { panorama } from './rooms/panorama'
import { grandTastes, tastes } from './rooms/shell'
import { study } from './rooms/study'

const rooms = new Map([
  ['客厅', living], ['卧室', bedroom], ['厨房', kitchen], ['卫生间', bath], ['阳台', balcony], ['餐厅', dining], ['书房', study], ['儿童房', nursery],
])

/** A room of a home for sale or rent; a text such as "厨房" chooses which. */
export const room = scene(800, 600, stage =>
  (rooms.get(stage.text) ?? stage.turn([...rooms.values()]))(stage, stage.record.dice.pick(tastes)))

const grand = new Map([...rooms, ['客厅', panorama]])

/** The same for the sample flats of new projects. */
export const sample = scene(800, 600, stage =>
  (grand.get(stage.text) ?? stage.turn([...grand.values()]))(stage, stage.record.dice.pick(grandTastes)))
