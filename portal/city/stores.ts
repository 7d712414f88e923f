/*
 * Turns the shop names kept with each company into records of their own, placing each by the plate
 * its name ends with.
 */
import { companies } from './people'
import { districts, plates } from './places'
import { table } from './table'

/** The shops of the estate agencies, which agents join. */
export const stores = table(8101, companies.rows.flatMap(({ id, shops }) => shops.map(name => ({ companyId: id, name }))), (id, store) => {
  // A name that ends with no plate's name and 店 falls back to plate 11, which must exist.
  const plate = plates.rows.find(({ name }) => store.name.endsWith(`${name}店`)) ?? plates.must(11)
  const { name, streets } = districts.must(plate.districtId)
  return { ...store, districtId: plate.districtId, address: `${name}${streets[id % streets.length]}${id * 7 % 400 + 1}号` }
})

export const storeNamed = (name: string) => stores.rows.find(store => store.name === name)
