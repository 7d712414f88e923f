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

/** Hands out the runs of a figure as they come. One that fails says so, and the others go on. */
async function take(figure, browser, rounds, runs = []) {
  try {
    while (runs.length < rounds) runs.push(await figure.run(browser))
    return runs
  } catch (error) {
    console.log(`${Object.values(figure.parts)[0][0]}: ${String(error).split('\n')[0]}`)
  }
}

/** Takes each figure so many times, one after the other. */
export async function takeOften(figures, rounds, launch) {
  const browser = await launch()
  for (const figure of figures) {
    const runs = await take(figure, browser, figure.once ? 1 : rounds)
    if (runs) say(figure, runs)
  }
  await browser.close()
}

/** Takes each figure once, two at a time where the computer has room for that. Those that aren't clear of their aims follow twice more, and alone. */
export async function takeOnce(figures, launch) {
  const [waiting, close] = [[...figures], []]
  async function go() {
    const browser = await launch()
    for (let figure = waiting.shift(); figure; figure = waiting.shift()) {
      const runs = await take(figure, browser, 1)
      if (runs && !figure.once && !isClear(figure, runs[0])) close.push([figure, runs])
      else if (runs) say(figure, runs)
    }
    await browser.close()
  }
  await Promise.all(Array.from({ length: availableParallelism() < 8 ? 1 : 2 }, go))
  const browser = await launch()
  for (const [figure, first] of close) {
    const runs = await take(figure, browser, 3, first)
    if (runs) say(figure, runs)
  }
  await browser.close()
}
