import { city } from '../city'

export const average = (prices: number[]) => Math.round(prices.reduce((sum, price) => sum + price, 0) / (prices.length || 1))

/** Of those whose price is known. */
const averageIn = (places: readonly { price: number; districtId: number }[], districtId: number) =>
  average(places.filter(place => place.price > 0 && (!districtId || place.districtId === districtId)).map(({ price }) => price))

/** What homes cost in the city or in one of its districts, and how that has moved in a month, in percent. */
export const cityPrices = {
  new: (districtId = 0) => ({ price: averageIn(city.projects.rows, districtId), percent: 0.6 }),
  used: (districtId = 0) => ({ price: averageIn(city.estates.rows, districtId), percent: -0.4 }),
}

/** The last months by name, up to this one. */
export const lastMonths = (count = 12) => Array.from({ length: count }, (_, index) => {
  const date = new Date()
  date.setMonth(date.getMonth() - count + 1 + index, 1)
  return `${date.getFullYear() % 100}年${date.getMonth() + 1}月`
})

/** The prices of these months: they lead to today's by the change of the last month, each `seed` in its own way. */
export function yearTo({ price, percent }: { price: number; percent: number }, seed = 0) {
  const wave = (ago: number) => Math.sin(ago * 1.7 + seed) * 0.006
  return lastMonths().map((_, index, { length }) => {
    const ago = length - 1 - index
    return ago ? Math.round(price * (1 - percent / 100 * (0.7 + 0.3 * ago) + wave(ago) - wave(1))) : price
  })
}
