import { city } from '../city'
import { centre } from '../city/places'
import type { Project } from '../city/projects'
import { link } from '../links'
import { distText } from '../rows'
import { script, type Ask } from '../script'
import { isMeant } from './search/kinds'
import { options, wanted } from '../shared/wishes'

/** Numbers of the map's labels: their kind, then the id. */
const label = { district: (id: number) => Number(`1001${id}`), project: (id: number) => Number(`1002${id}`) }

const mean = (values: number[]) => Number((values.reduce((sum, value) => sum + value, 0) / values.length).toFixed(6))

function districtLabel({ id, name }: { id: number, name: string }) {
  const plates = city.plates.where(plate => plate.districtId === id)
  return {
    mid: label.district(id),
    mapx: mean(plates.map(({ lng }) => lng)),
    mapy: mean(plates.map(({ lat }) => lat)),
    areaid: id,
    areaname: name,
    house_count: city.projects.where(project => project.districtId === id && project.saleState === 1).length,
  }
}

const projectLabel = (project: Project) => ({
  mid: label.project(project.id),
  mapx: project.lng,
  mapy: project.lat,
  hid: project.id,
  hname: project.name,
  aver_price: project.price || '',
  disttext: distText(project),
  platetext: city.plates.must(project.plateId).name,
  areatext: `${project.areas.from}-${project.areas.to}㎡`,
  tags: project.tags,
  url: link.project(project.id),
})

/** The projects within a region, or those that have all that is asked for. */
function found(ask: Ask) {
  const [west, east, south, north] = ['x1', 'x2', 'y1', 'y2'].map(field => ask.number(field)) as [number, number, number, number]
  if (west) return city.projects.where(({ lng, lat }) => lng > west && lng < east && lat > south && lat < north)
  const fits = wanted(ask, { dist: ask.number('dtype', 1) === 1 ? 'district' : 'distance', price: 'unitPrice', units: 'rooms', areas: 'area', protypes: 'property', hot: 'heating', opentime: 'opening', sale: 'sale' })
  const meant = isMeant(ask.text('keys'))
  const most = ask.number('maxprice', Infinity)
  return city.projects.where(project => fits(project) && meant(project) && project.price >= ask.number('minprice') && (most === Infinity || (project.price > 0 && project.price <= most)))
}

export default script({
  read: {
    area: () => ({
      distList: options('district', '不限'),
      distanceList: options('distance', '不限'),
      priceList: options('unitPrice', '不限'),
      unitsList: options('rooms', '不限'),
      areaList: options('area'),
      hotList: options('heating'),
      proTypeList: options('property'),
      openTimeList: options('opening'),
      saleList: options('sale'),
      area_center: [{ ...centre, lat: centre.lat + 0.006, mscale: 12 }],
      area_data: city.districts.rows.map(districtLabel),
      area_scale: 12,
      house_limit: 30,
      house_auto_scale: 13,
      house_scale: 14,
      marker_join: 1,
      share: { title: '在地图上找Norvale的新房', img: '/static/img/logoc2025.png' },
    }),
    house_list: ask => ({ house: found(ask).map(projectLabel) }),
  },
})
