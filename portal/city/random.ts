/** Random choices that are the same at every start: each kind of record draws from a row of its own. */
export function random(seed: number) {
  let state = seed * 2654435761 >>> 0
  const next = () => {
    state = state + 0x6D2B79F5 >>> 0
    let t = Math.imul(state ^ state >>> 15, 1 | state)
    t = t + Math.imul(t ^ t >>> 7, 61 | t) ^ t
    return ((t ^ t >>> 14) >>> 0) / 4294967296
  }
  const int = (from: number, to: number) => from + Math.floor(next() * (to - from + 1))
  const pick = <T>(from: readonly T[]): T => {
    const found = from[int(0, from.length - 1)]
    if (found === undefined) throw new Error('nothing to pick from')
    return found
  }
  const some = <T>(from: readonly T[], count: number): T[] => {
    const rest = [...from]
    return Array.from({ length: Math.min(count, rest.length) }, () => rest.splice(int(0, rest.length - 1), 1)).flat()
  }
  const chance = (share: number) => next() < share
  /** A whole number rounded to steps, as prices are. */
  const round = (from: number, to: number, step: number) => Number((Math.round((from + next() * (to - from)) / step) * step).toFixed(2))
  return { next, int, pick, some, chance, round }
}

export type Random = ReturnType<typeof random>
