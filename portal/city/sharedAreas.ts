import { buildings, type Building } from './floorplans'
import { rounded } from './money'
import { isBare, projects } from './projects'
import { openBuildings, roomsOf } from './selections'
import { times } from './table'

/** What a building's homes share of its area, in percent: more where there are more halls, lifts and stairs. */
const shares = { 住宅: 21, 洋房: 14, 别墅: 5, 公寓: 26 }
const shareOf = ({ id, projectId }: Building) => shares[projects.must(projectId).kind] - (projects.must(projectId).tags.includes('高得房率') ? 3 : 0) + id % 7 * 0.3

/** The buildings whose homes have been surveyed. */
export const surveyed = (projectId: number) => isBare({ id: projectId }) ? [] : openBuildings(projectId)

/** What counts for no price, such as half a balcony, by a home's place on its floor; 0 where the survey doesn't tell. */
const free = [5.6, 0, 4.2, 3.8]
/** What residents have told of theirs. */
const told = new Map<number, number>()

/** The homes of a building, unit by unit from the lowest floor up, with the parts of their areas in square metres. */
export const surveyOf = (building: Building) => times(building.units).flatMap(unit =>
  roomsOf(building, unit + 1).toReversed().flatMap((floor, above) => floor.map(({ number, area }, column) => {
    const id = building.id * 1000 + (unit * building.floors + above) * building.perFloor + column
    const shared = rounded(area * shareOf(building) / 100)
    return {
      id,
      room: `${building.units > 1 ? `${unit + 1}单元` : ''}${number}`,
      area,
      shared,
      inner: rounded(area - shared),
      free: told.get(id) ?? free[column] ?? 0,
    }
  })))

/** Keeps what somebody tells of a home's free area, unless that is known or can't be; tells whether it was of use. Whoever got no answer may tell it again. */
export function tellFree(id: number, area: number) {
  if (told.get(id) === area) return true
  const building = buildings.get(Math.floor(id / 1000))
  const home = building && surveyOf(building).find(home => home.id === id)
  if (!home || home.free || area <= 0 || area >= home.area) return false
  told.set(id, area)
  return true
}
