import { availableParallelism } from 'node:os'
import { median } from './measure.mjs'

/** What a value should be. One that is clear of its aim needs no second look. */
export const atMost = (aim, clear = 0.75 * aim) => ({ aim, meets: value => value <= aim, isClear: value => value <= clear })
export const atLeast = aim => ({ aim, meets: value => value >= aim, isClear: value => value >= aim })
/** For what stands beside another figure, or is to be read by eye. */
export const told = (aim = '') => ({ aim, meets: () => true, isClear: () => true })

const rounded = value => Number(value.toFixed(value < 10 ? 2 : 1))

const isClear = ({ parts }, values) => Object.entries(parts).every(([part, [, aim]]) => aim.isClear(values[part]))

/** Prints what some runs have given: the middle one, or all where they lie on both sides of the aim, since that one would be chance. */
function say({ parts }, runs) {
  for (const [part, [name, { aim, meets }]] of Object.entries(parts)) {
    const values = runs.map(run => run[part]).sort((a, b) => a - b)
    const shown = new Set(values.map(meets)).size > 1 ? values.map(rounded).join(' ') : rounded(median(values))
    console.log(`${name}: ${shown}${aim && `  (aim ${aim})`}`)
  }
}

/** One round tells enough where all values are clear of their aims, else two more follow. */
async function take(figure, browser, rounds) {
  const runs = [await figure.run(browser)]
  const enough = figure.once ? 1 : (rounds ?? (isClear(figure, runs[0]) ? 1 : 3))
  while (runs.length < enough) runs.push(await figure.run(browser))
  say(figure, runs)
}

/** Takes all figures, each in so many `rounds` or in as many as it needs, and two at a time where the computer has room for that. */
export async function takeAll(figures, launch, rounds) {
  const waiting = [...figures]
  async function go() {
    const browser = await launch()
    for (let figure = waiting.shift(); figure; figure = waiting.shift()) {
      await take(figure, browser, rounds).catch(error => console.log(`${Object.values(figure.parts)[0][0]}: ${String(error).split('\n')[0]}`))
    }
    await browser.close()
  }
  await Promise.all(Array.from({ length: availableParallelism() < 8 ? 1 : 2 }, go))
}
