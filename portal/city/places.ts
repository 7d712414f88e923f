import type { Random } from './random'
import { table } from './table'

/** Norvale lies on both banks of a river. Coordinates are GCJ-02. */
export const centre = { lng: 108.1, lat: 32.3 }

/** Each plate: its name, and its middle as an offset from the centre in thousandths of a degree. */
const map: { name: string; price: number; streets: string[]; plates: [string, number, number][] }[] = [
  { name: '临江区', price: 15800, streets: ['滨江大道', '望潮路', '渡口街', '听涛路'], plates: [['江湾CBD', 4, 6], ['老码头', -10, 4], ['滨江公园', 14, 10]] },
  { name: '云溪区', price: 12600, streets: ['云溪路', '采薇路', '松风街', '桂苑路'], plates: [['云溪湖', -28, 22], ['大学城', -42, 30], ['溪口', -20, 36]] },
  { name: '东湖新区', price: 13900, streets: ['东湖大道', '创新路', '星河街', '明珠路'], plates: [['东湖中心', 40, 8], ['高铁新城', 58, 18], ['科创园', 46, -10]] },
  { name: '南岭区', price: 9800, streets: ['南岭大道', '映山路', '青禾路', '杏林街'], plates: [['南岭公园', 6, -30], ['万松', -12, -38], ['南站', 22, -42]] },
  { name: '望山区', price: 10900, streets: ['望山路', '石桥街', '梧桐大道', '清泉路'], plates: [['望山老城', -34, -8], ['梧桐里', -48, -18], ['石桥', -40, 6]] },
  { name: '北渡区', price: 8600, streets: ['北渡大道', '白鹭路', '稻香街', '码头东路'], plates: [['白鹭洲', 12, 40], ['北渡新城', 28, 52], ['稻香湖', -2, 58]] },
]

export const districts = table(1, map, (_, { name, price, streets }) => ({ name, price, streets }))

const spots = map.flatMap(({ plates }, index) => plates.map(([name, east, north]) => ({ districtId: index + 1, name, east, north })))

export const plates = table(11, spots, (_, { districtId, name, east, north }) => ({
  districtId,
  name,
  lng: Number((centre.lng + east / 1000).toFixed(3)),
  lat: Number((centre.lat + north / 1000).toFixed(3)),
}))

export type Plate = typeof plates.rows[number]

/** Where something of this name would stand: 东湖天宸 in 东湖新区, 望江云璟 at the river, 松风里 anywhere. */
export function platesOf(name: string) {
  const named = plates.rows.filter(plate => [plate.name, districtOf(plate)].some(word => name.includes(word.slice(0, 2))))
  const atRiver = plates.rows.filter(plate => name.includes('江') && districtOf(plate) === '临江区')
  return [named, atRiver, plates.rows].find(found => found.length) ?? []
}

/** An address somewhere in a plate. */
export function place({ pick, next, int }: Random, plate: Plate) {
  const district = districts.must(plate.districtId)
  const near = (middle: number) => Number((middle + (next() - 0.5) * 0.014).toFixed(6))
  return {
    districtId: district.id,
    plateId: plate.id,
    address: `${district.name}${pick(district.streets)}${int(1, 480)}号`,
    lng: near(plate.lng),
    lat: near(plate.lat),
  }
}

export const districtOf = (row: { districtId: number }) => districts.must(row.districtId).name
export const plateOf = (row: { plateId: number }) => plates.must(row.plateId).name

/** Straight distance in metres, good enough within one city. */
export function distance(a: { lng: number; lat: number }, b: { lng: number; lat: number }) {
  const north = (a.lat - b.lat) * 111320
  const east = (a.lng - b.lng) * 111320 * Math.cos(a.lat * Math.PI / 180)
  return Math.round(Math.hypot(north, east))
}
