import { buildingsOn } from '../pictures/siteplan'
import { estates, type Estate } from './estates'
import { buildings } from './floorplans'

/** The buildings of an estate, as they stand on its site plan. Those of a project are known. */
export const blocksOf = ({ id, kind }: Pick<Estate, 'id' | 'kind'>) => buildingsOn(id).map((place, index) => {
  const known = buildings.rows.find(({ projectId, number }) => projectId === id && number === place.number)
  if (known) return known
  const high = kind !== '多层'
  const floors = high ? 11 + (id + index * 7) % 23 : 6
  const perFloor = high ? [4, 2, 3][index % 3]! : 2
  const units = index % 3 + 1
  return { ...place, floors, perFloor, units, households: floors * perFloor * units }
})

/** The building in which a home lies: one that is about as high. */
export function blockOf({ id, floors }: { id: number; floors: number }, estate: Pick<Estate, 'id' | 'kind'>) {
  const blocks = blocksOf(estate)
  const apart = (block: typeof blocks[number]) => Math.abs(block.floors - floors)
  const least = Math.min(...blocks.map(apart))
  const fitting = blocks.filter(block => apart(block) === least)
  return fitting[id % fitting.length]!
}

/** An estate has as many homes as its buildings, and as many parking spaces for each as was planned; where there are any, they are worth asking for. */
for (const estate of estates.rows) {
  const households = blocksOf(estate).reduce((sum, block) => sum + block.households, 0)
  estate.parking = estate.parking && Math.round(Math.min(1.5, Math.max(0.2, estate.parking / estate.households)) * households)
  estate.households = households
}
