/*
 * Prepares the form for publishing or editing a home for rent. Both cases start from the same
 * option lists, and editing adds the home's present values under info. Those come from the stored
 * form, or are worked out from the listing if there is none, and then the fields of the listing
 * itself are laid over them.
 */
import { city } from '../../city'
import { estateOf } from '../../city/estates'
import { hasLift } from '../../city/homeFacts'
import { homeFilms, homeForms, homePhotosOf, photoKinds } from '../../city/homeForms'
import { isDeleted, type Rent } from '../../city/listings'
import { formLists, optionId, optionsOf } from '../../shared/homeOptions'
import { Refusal, type Ask } from '../../script'

/**
 * The place in floorLiftList is the value stored as floor_lift: 0 not chosen, 1 with a lift, 2
 * without. Reordering the list would change the meaning of stored forms.
 */
const base = () => ({
  ...formLists(),
  depositList: optionsOf('deposit'),
  facilitiesList: optionsOf('facilities'),
  floorLiftList: ['请选择', '有电梯', '无电梯'],
  floorLiftIndex: 0,
})

export const pub_base = () => ({ ...base(), info: {} })

/** What a home of the city's own would have been published with. */
const told = (rent: Rent): Record<string, string | number> => homeForms.get(rent.id) ?? {
  rtype: rent.shared ? 96 : 95, address: estateOf(rent).address, units: [rent.rooms, rent.halls, rent.baths, 1].join('|'),
  htype: optionId('htype', '住宅'), pdesc: optionId('pdesc', rent.decoration), hface: optionId('hface', rent.facing), deposit: optionId('deposit', rent.deposit),
  facilities: rent.furniture.map(name => optionId('facilities', name)).join('|'), floor_lift: hasLift(rent) ? 1 : 2, detail: rent.desc,
}

export function edit_base(ask: Ask) {
  const rent = city.rents.get(ask.number('id'))
  // Somebody else's home is refused with the same words as a missing one.
  if (!rent || rent.userId !== ask.member.id) throw new Refusal('房源不存在，或不是您发布的')
  if (isDeleted(rent)) throw new Refusal('该房源已删除')
  const fields = told(rent)
  const film = homeFilms.rows.find(({ homeId }) => homeId === rent.id)
  // The named fields must follow the spread, since units and facilities replace the joined text of
  // the same name: "3|2|1|1" becomes four strings, and facilities "4||9" becomes the numbers 4 and
  // 9, without the gap.
  return {
    ...base(),
    floorLiftIndex: Number(fields.floor_lift) || 0,
    info: {
      ...fields,
      title: rent.title, hid: rent.estateId, hname: estateOf(rent).name, district: rent.districtId, plate: rent.plateId,
      area: rent.area, price: rent.price, floor: rent.floor, total_floor: rent.floors,
      units: String(fields.units).split('|'), facilities: String(fields.facilities).split('|').map(Number).filter(Boolean),
      imgs: homePhotosOf(rent, photoKinds.home).map(({ id, url }) => ({ id, url })),
      video: film ? { id: film.id, thumb: film.thumb, url: film.url } : {},
    },
  }
}
