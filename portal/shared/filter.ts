import type { Ask } from '../script'

/** What things can be asked for: an option of a filter, and whether a thing has it. */
interface Wish<Thing> { name: string; fits: (thing: Thing, ask: Ask) => boolean }

/** Whether a price lies in the range that somebody has typed, if any. What has no price lies in none. */
export function typedRange(ask: Ask) {
  const [min = 0, max = 0] = ['min', 'max'].map(end => ask.number(`${end}price`) || ask.number(`${end}Price`))
  return (price: number) => !max || (price > 0 && price >= min && price <= max)
}

/** What homes and estates can be asked for by their age. */
export const ages: Record<string, [from: number, to: number]> = {
  '5年以内': [0, 5],
  '5-10年': [5, 10],
  '10-15年': [10, 15],
  '15-20年': [15, 20],
  '20年以上': [20, Infinity],
}
/** The age of what was built in a year; none where nobody knows that. */
export const yearsSince = (built: number) => built ? [new Date().getFullYear() - built] : []

/** What makes the filter of one kind of things. */
export const wishesFor = <Thing>() => ({
  range: (names: Record<string, [from: number, to: number]>, valuesOf: (thing: Thing) => number[]): Wish<Thing>[] =>
    Object.entries(names).map(([name, [from, to]]) => ({ name, fits: thing => valuesOf(thing).some(value => value >= from && value < to) })),

  word: (names: readonly string[], wordsOf: (thing: Thing) => readonly (string | false)[]): Wish<Thing>[] =>
    names.map(name => ({ name, fits: thing => wordsOf(thing).includes(name) })),

  /** A filter of these lists. The value of an option is its place in the list, from 1. */
  filterOf: <List extends string>(wishes: Record<List, Wish<Thing>[]>) => ({
    /** A list as the client's filters take it; with a word for "any" it begins with that, which is chosen. */
    options: (list: List, any = '') => [
      ...(any ? [{ name: any, value: 0, checked: true }] : []),
      ...wishes[list].map(({ name }, index) => ({ name, value: index + 1, checked: false })),
    ],

    /** Whether a thing has one of the wanted options of each list. `fields` tells which field of the request speaks of which list. */
    wanted(ask: Ask, fields: Record<string, List>) {
      const asked = Object.entries(fields).flatMap(([field, list]) => {
        const values = ask.numbers(field)
        return values.length ? [values.flatMap(value => wishes[list][value - 1] ?? [])] : []
      })
      return (thing: Thing) => asked.every(some => some.some(({ fits }) => fits(thing, ask)))
    },
  }),
})
