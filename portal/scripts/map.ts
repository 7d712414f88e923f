/*
 * Answers the map's two requests: `area` gives the filter choices, the map's scales and the
 * district labels, and `house_list` gives the projects to show. A search goes either by the region
 * in view or by the filters, and what it finds is turned into labels with a position.
 */
import { city } from '../city'
import type { Project } from '../city/projects'
import { link } from '../links'
import { distText } from '../rows'
import { script, type Ask } from '../script'
import { isMeant } from './search/kinds'
import { districtLabels, inRegion, labelOf, mapScales } from '../shared/mapLabels'
import { typedRange } from '../shared/filter'
import { options, wanted } from '../shared/projectFilter'

/**
 * A project without a price shows a blank instead of 0.
 */
const projectLabel = (project: Project) => ({
  mid: labelOf.house(project.id),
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
  // A region settles the search by itself: the filters and the search words are then not looked
  // at.
  const isInside = inRegion(ask)
  if (isInside) return city.projects.where(isInside)
  // `dtype` tells how to read the number in `dist`: 1, also the default, makes it a district,
  // anything else a distance.
  const fits = wanted(ask, {
    dist: ask.number('dtype', 1) === 1 ? 'district' : 'distance',
    price: 'unitPrice',
    units: 'rooms',
    areas: 'area',
    protypes: 'property',
    hot: 'heating',
    opentime: 'opening',
    sale: 'sale',
  })
  // The search words and a typed price range are tested beside the chosen filters, and a project
  // has to pass all three.
  const [meant, inRange] = [isMeant(ask.keys), typedRange(ask)]
  return city.projects.where(project => fits(project) && meant(project) && inRange(project.price))
}

export default script({
  read: {
    // The label of a district counts its projects with `saleState` 1 alone, so it can be lower
    // than the number that `house_list` finds there. The counts are taken anew for each request.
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
      ...mapScales(),
      area_data: districtLabels().map(label => ({
        ...label,
        house_count: city.projects.where(project => project.districtId === label.areaid && project.saleState === 1).length,
      })),
      share: { title: '在地图上找Norvale的新房', img: '/static/img/logoc2025.png' },
    }),
    house_list: ask => ({ house: found(ask).map(projectLabel) }),
  },
})
