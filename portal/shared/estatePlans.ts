import { layout } from '../city/floorplans'
import { photo } from '../photo'

/** The floor plans of an estate, which its buildings share. The ids tell the estate. Some estates have none. */
export const estatePlans = (estateId: number) => estateId % 4 === 0 ? [] : [56, 79, 96, 121, 143].slice(0, estateId % 3 + 3).map((size, index) => {
  const area = size + estateId % 9
  const { text, ...rooms } = layout(area)
  const id = estateId * 10 + index
  return { id, estateId, area, ...rooms, layout: text, building: `${index * 2 + 1}号楼`, thumb: photo('floorplan', id, { text: `${text} ${area}㎡` }) }
})
