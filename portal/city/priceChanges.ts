import { sales, type Sale } from './listings'
import { rounded } from './money'
import { Table } from './table'
import { DAY } from './time'

/** What homes for sale have cost before, in 万 yuan; the latest change of each first. */
const priceChanges = new Table<{ saleId: number; from: number; to: number; time: number }>(180001)

export const pricesOf = (sale: { id: number }) => priceChanges.where(({ saleId }) => saleId === sale.id)

/** A home has another price from now on. */
export function reprice(sale: Sale & { id: number }, from: number) {
  if (from && sale.price && from !== sale.price) priceChanges.add({ saleId: sale.id, from, to: sale.price, time: Date.now() })
}

// Whoever has offered a home for some days has come down once.
for (const { id: saleId, price, created, refreshed } of sales.rows) {
  const by = Math.round(price * 0.05)
  if (by && refreshed - created > DAY) priceChanges.add({ saleId, from: price + by, to: price, time: (created + refreshed) / 2 })
}

/** By how many 万 yuan a home has become cheaper at last, and when; 0 for one that hasn't. */
export function cutOf(sale: Sale) {
  const [last] = pricesOf(sale)
  // The price may be to be agreed now, or have been so since.
  return last?.to === sale.price && last.from > last.to ? { by: rounded(last.from - last.to), time: last.time } : { by: 0, time: 0 }
}
