import { projectOffer } from '@/components/project/offers'

/** The areas of a home, each under the name that the portal gives it. Without `nopricearea` nobody knows what counts for no price. */
export const roomAreas = {
  id: '',
  fanghao: '',
  btn: '',
  area_tit: '',
  area: '',
  areain_tit: '',
  areain: '',
  pool_tit: '',
  pool: '',
  poolrate_tit: '',
  poolrate: '',
  nopricearea_tit: '',
  nopricearea: '',
}
export type RoomAreas = typeof roomAreas

/** A home ("data"), or an offer between them ("ad"). */
export const areaRow = { type: '', data: { ...roomAreas, ...projectOffer } }
