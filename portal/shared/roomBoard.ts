import { city } from '../city'
import { openBuildings, roomsOf, sellSome } from '../city/selections'
import { times } from '../city/table'
import { Refusal, type Ask, type Operation } from '../script'

/** The project that somebody chooses a room of. */
export function selectionOf(ask: Ask) {
  const selection = city.selections.get(ask.number('xf_lpid'))
  if (!selection || selection.projectId !== ask.number('hid')) throw new Refusal('该楼盘暂未开放在线选房')
  return { selection, project: city.projects.must(selection.projectId) }
}

type Building = ReturnType<typeof openBuildings>[number]

export const buildingTabs = (buildings: Building[], chosen = buildings[0]) =>
  buildings.map(building => ({ name: `${building.number}号楼`, value: building.id, checked: building === chosen }))

/** The units of a building with the labels of their boards, of the top `floors` alone where a board is cut short. */
export const unitTabs = (building: Building, floors = building.floors) => times(building.units).map(index => ({
  name: `${index + 1}单元`,
  value: index + 1,
  checked: index === 0,
  floorgroup: times(floors).map(below => `${building.floors - below}层`),
  roomgroup: times(building.perFloor).map(column => `${String(column + 1).padStart(2, '0')}室`),
}))

export const roomRows = (building: Building, unit = 1) => roomsOf(building, unit).map(floor => ({
  list: floor.map(({ number, area, state }) => ({ fanghao: number, area, room_state: state, use_type_text: city.projects.must(building.projectId).kind })),
}))

/** The building that is asked for, else the first one. */
function buildingOf(ask: Ask) {
  const buildings = openBuildings(selectionOf(ask).project.id)
  const building = buildings.find(({ id }) => id === ask.number('loudong')) ?? buildings[0]
  if (!building) throw new Refusal('该楼盘暂无可选楼栋')
  return { buildings, building }
}

/** What a room board asks, the same in both systems; `home` tells where its home button leads. */
export const roomBoard = (page: string, home: object): Record<string, Operation> => ({
  room_base: ask => {
    const { name, thumb } = selectionOf(ask).project
    const { buildings, building } = buildingOf(ask)
    return {
      title: name,
      hometitle: `${name}在线选房`,
      ...home,
      loudong: buildingTabs(buildings, building),
      danyuan: unitTabs(building),
      danyuan_show: 1,
      refreshauto: 1,
      share: { title: `${name}在线选房，房源实时更新`, img: thumb, url: `/share${page}?hid=${ask.number('hid')}&xf_lpid=${ask.number('xf_lpid')}` },
    }
  },
  room_danyuan: ask => ({ danyuan: unitTabs(buildingOf(ask).building) }),
  room_list: ask => {
    const { building } = buildingOf(ask)
    const unit = ask.number('danyuan', 1)
    if (!times(building.units).includes(unit - 1)) return { resultList: [] }
    sellSome(roomsOf(building, unit))
    return { resultList: roomRows(building, unit) }
  },
})
