import { city } from '../../city'

export type Mode = 'new_house' | 'used_house'

const digits = '一二三四五'

/** What a question says of the home that is wanted. */
export function wishOf(question: string) {
  const [, rooms = ''] = /([1-5一二两三四五])\s*[室房居]/.exec(question) ?? []
  const place = [...city.districts.rows, ...city.plates.rows].find(({ name }) => question.includes(name.replace(/(新)?区$/, '')))
  return {
    place: place?.name ?? '',
    isIn: (row: { districtId: number, plateId: number }) => !place || row.plateId === place.id || row.districtId === place.id,
    rooms: Number(rooms) || (rooms ? digits.indexOf(rooms.replace('两', '二')) + 1 : 0),
    /** The budget in 万 yuan; 0 when nothing is said of it. */
    budget: Number(/(\d{2,4})\s*万/.exec(question)?.[1] ?? 0),
    cheapest: /最低|最便宜/.test(question),
  }
}

export type Wish = ReturnType<typeof wishOf>

/** The wish in a few words, to show that it was understood. */
export const wishText = ({ place, rooms, budget, cheapest }: Wish) => [place, rooms && `${rooms}室`, budget && `预算${budget}万以内`, cheapest && '价格最低'].filter(Boolean).join('、')
