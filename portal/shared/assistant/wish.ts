import { city } from '../../city'
import { DOWN_PAYMENT } from '../../city/money'

export type Mode = 'new_house' | 'used_house'

const digits = '一二三四五'

/** A sum in 万 yuan, with the part of a price that it is, if it is one. */
export const sum = /(?:(首付|贷款?)[^\d，。？！]{0,5})?(\d{2,4})\s*万/

/** The most that a home may cost; 0 when nothing is said of it. Whoever names only a down payment borrows the rest, and the other way round. */
function budgetIn(question: string) {
  const named = [...question.matchAll(new RegExp(sum, 'g'))].map(([, part, money]) => ({ part, money: Number(money) }))
  const whole = named.find(({ part }) => !part)
  const [first] = named
  return whole?.money ?? (first ? Math.floor(first.money * 100 / (first.part === '首付' ? DOWN_PAYMENT : 100 - DOWN_PAYMENT)) : 0)
}

/** The tags that a question names; people say 地铁 for 近地铁 and 精装 for 精装修. */
const tagsIn = (question: string, homes: readonly { tags: readonly string[] }[]) =>
  [...new Set(homes.flatMap(({ tags }) => tags))].filter(tag => question.includes(tag.replace(/^近|(?<=..)[房口修]$/g, '')))

/** What a question says of the home that is wanted, with the tags of those `homes` that there are. */
export function wishOf(question: string, homes: readonly { tags: readonly string[] }[] = []) {
  const [, rooms = ''] = /([1-5一二两三四五])\s*[室房居]/.exec(question) ?? []
  const place = [...city.districts.rows, ...city.plates.rows].find(({ name }) => question.includes(name.replace(/(新)?区$/, '')))
  return {
    place: place?.name ?? '',
    isIn: (row: { districtId: number; plateId: number }) => !place || row.plateId === place.id || row.districtId === place.id,
    rooms: Number(rooms) || (rooms ? digits.indexOf(rooms.replace('两', '二')) + 1 : 0),
    budget: budgetIn(question),
    cheapest: /最低|最便宜/.test(question),
    tags: tagsIn(question, homes),
  }
}

export type Wish = ReturnType<typeof wishOf>

/** The wish in a few words, to show that it was understood. */
export const wishText = ({ place, rooms, budget, tags, cheapest }: Wish) =>
  [place, rooms && `${rooms}室`, budget && `预算${budget}万以内`, ...tags, cheapest && '价格最低'].filter(Boolean).join('、')
