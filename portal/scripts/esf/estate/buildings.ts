import { blocksOf } from '../../../city/estateBlocks'
import { isBareEstate } from '../../../city/estates'
import { liftsFor } from '../../../city/floorplans'
import { salesIn } from '../../../city/listings'
import { photo } from '../../../photo'
import { estatePlans } from '../../../shared/estatePlans'
import { saleTold } from '../../../shared/saleTold'
import { page, type Estate } from './facts'

/** The site plan of 1600 by 1200 is shown smaller, on the estate's own page even more so. */
const [LARGE, SMALL] = [0.6, 0.5]

/** The buildings of an estate, and how many homes are for sale in each. */
export function buildingsOf(estate: Estate, scale = LARGE) {
  const buildings = isBareEstate(estate) ? [] : blocksOf(estate)
  const sales = salesIn(estate)
  return buildings.map(({ number, x, y, floors, perFloor, units, households }) => ({
    ld_num: String(number),
    name: `${number}号楼`,
    pos_x: Math.round(x * scale) - 28,
    pos_y: Math.round(y * scale) - 56,
    ecount: sales.filter(sale => Number(saleTold(sale).loudong) === number).length,
    unions: `${units}个单元`,
    totals: `${households}户`,
    floors: `${floors}层`,
    ladder: liftsFor(perFloor),
  }))
}

export const sitePlan = ({ id }: Estate, scale = LARGE) => ({
  loud_img: photo('siteplan', id, { w: 1600 * scale, h: 1200 * scale }),
  loud_img_width: 1600 * scale,
  loud_img_height: 1200 * scale,
})

/** The site plan of the estate's page, placed so that the first building is in view. */
export function buildingsBlock(estate: Estate) {
  const buildings = buildingsOf(estate, SMALL)
  return {
    ...buildings.length ? sitePlan(estate, SMALL) : {},
    minleft: -Math.min(...buildings.map(({ pos_x }) => pos_x), 9999),
    mintop: -Math.min(...buildings.map(({ pos_y }) => pos_y), 9999),
    loudong_point: buildings.map(({ pos_x, pos_y, ld_num }) => ({ pos_x, pos_y, ld_num })),
    loudong: buildings.slice(0, 5).map(({ name, ladder, ecount }) => ({ roofs: name, ladder, ecount, url: page('esf_house_loudong', estate) })),
  }
}

/** The floor plans in a building, with what is for sale of each. */
export const plansIn = (estate: Estate, index: number) =>
  estatePlans(estate.id).filter((_, place) => index % 4 !== 3 && (place + index) % 2 === 0).map(({ id, thumb, layout, area, rooms }) => {
    const ecount = salesIn(estate).filter(sale => sale.rooms === rooms).length
    return {
      imgurl: page('esf_house_units', estate, `&num=${rooms}&i=${id}`),
      thumb,
      unitsText: layout,
      price: ecount ? estate.price : '--',
      units_area: area,
      title: String.fromCharCode(65 + id % 10),
      url: ecount ? page('esf_index', estate, `&units_num=${rooms}`) : '',
      ecount,
    }
  })
