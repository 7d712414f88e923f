import { median } from './measure.mjs'

/** What a value should be. One that is clear of its aim needs no second look. */
export const atMost = (aim, clear = 0.75 * aim) => ({ aim, meets: value => value <= aim, isClear: value => value <= clear })
export const atLeast = aim => ({ aim, meets: value => value >= aim, isClear: value => value >= aim })
/** For what stands beside another figure, or is to be read by eye. */
export const told = (aim = '') => ({ aim, meets: () => true, isClear: () => true })

const rounded = value => Number(value.toFixed(value < 10 ? 2 : 1))

/**
 * Takes figures that come from one run, and prints them. `parts` gives each value of a run its name and its aim. One round is
 * enough where all are clear, else two more follow; where they lie on both sides of an aim all of them are printed, since the
 * middle one would be chance.
 */
export async function take({ run, parts }, rounds) {
  const runs = [await run()]
  const isClear = Object.entries(parts).every(([part, [, aim]]) => aim.isClear(runs[0][part]))
  for (let more = (rounds ?? (isClear ? 1 : 3)) - 1; more > 0; more--) runs.push(await run())
  for (const [part, [name, { aim, meets }]] of Object.entries(parts)) {
    const values = runs.map(values => values[part]).sort((a, b) => a - b)
    const shown = new Set(values.map(meets)).size > 1 ? values.map(rounded).join(' ') : rounded(median(values))
    console.log(`${name}: ${shown}${aim && `  (aim ${aim})`}`)
  }
}
