import { photo } from '../photo'
import { estates, schools } from './estates'
import type { Plate } from './places'

/** Adds an estate that a user has told of; hardly anything is known of it. */
export const addEstate = ({ name, address, plate, thumb }: { name: string; address: string; plate: Plate; thumb?: string }) =>
  estates.add({
    name,
    address,
    districtId: plate.districtId,
    plateId: plate.id,
    lng: plate.lng,
    lat: plate.lat,
    built: 0,
    price: 0,
    change: 0,
    kind: '',
    buildings: 0,
    households: 0,
    heating: '',
    greenRate: 0,
    plotRatio: 0,
    manager: '',
    managerFee: 0,
    developer: '',
    parking: 0,
    schoolIds: schools.rows.slice(0, 1).map(({ id }) => id),
    tags: [],
    thumb: thumb || photo('estate', name.length, { w: 640, h: 480 }),
    hits: 0,
  })
