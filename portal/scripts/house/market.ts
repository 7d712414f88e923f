/*
 * Picks the sales that share a project's plateId, sorted by byPrice, for the project's page and
 * its section of used homes. A bare project gets an empty list.
 */
import { isBare, type Project } from '../../city/projects'
import { plateOf } from '../../city/places'
import { byPrice } from '../../city/table'
import { offeredSales } from '../../city/tops'
import { saleCard } from '../../rows'
import type { Ask } from '../../script'
import { projectOf } from './facts'

/** Homes for sale in the estates around a project. */
export const homesNear = (project: Project) =>
  isBare(project) ? [] : offeredSales().filter(({ plateId }) => plateId === project.plateId).sort(byPrice)

export const allNear = (project: Project) => `/pagesC/index/esf_index?keys=${plateOf(project)}`

export function detail_used(ask: Ask) {
  const project = projectOf(ask)
  // The cut comes after sorting, so these are the first eight by byPrice.
  return {
    name: `${plateOf(project)}二手房`,
    url: allNear(project),
    data: homesNear(project).slice(0, 8).map(sale => ({ ...saleCard(sale), aver_price: sale.unitPrice })),
  }
}
