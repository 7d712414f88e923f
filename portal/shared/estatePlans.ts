import { estates, isBareEstate } from '../city/estates'
import { buildings, layout, plansOf } from '../city/floorplans'
import { photo } from '../photo'

/** Those with which a project was sold. */
const soldPlans = (estateId: number) => plansOf(estateId).map(plan => ({ ...plan, estateId, building: `${buildings.some(plan.buildings)[0]?.number ?? 1}号楼` }))

/** The floor plans of an estate, which its buildings share. Some estates have none. */
export function estatePlans(estateId: number) {
  if (plansOf(estateId).length) return soldPlans(estateId)
  const estate = estates.get(estateId)
  if (!estate || isBareEstate(estate) || estateId % 4 === 0) return []
  return [56, 79, 96, 121, 143].slice(0, estateId % 3 + 3).map((size, index) => {
    const area = size + estateId % 9
    const { text, ...rooms } = layout(area)
    const id = estateId * 10 + index
    return { id, estateId, area, ...rooms, layout: text, building: `${index * 2 + 1}号楼`, thumb: photo('floorplan', id, { text: `${text} ${area}㎡` }) }
  })
}
