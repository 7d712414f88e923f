import { city } from '../../city'
import { byLetter, isNamed } from '../../city/letters'
import type { Estate } from '../../city/estates'
import type { Ask } from '../../script'

const entry = ({ id, name, districtId, plateId }: Estate & { id: number }) => ({ hid: id, hname: name, district: districtId, plate: plateId })

export const houseIndex = () => byLetter(city.estates.rows).map(({ letter, data }) => ({ letter, data: data.map(entry) }))
export const houseIndexSearch = (ask: Ask) => city.estates.where(estate => isNamed(estate, ask.text('keys'))).map(entry)
