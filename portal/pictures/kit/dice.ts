/** The item at a place, counted round and round. */
export function item<T>(list: readonly T[], place: number): T {
  const one = list[Math.floor(place) % list.length]
  if (one === undefined) throw new Error('nothing to choose from')
  return one
}

/** Random numbers that are always the same for the same seed. */
export function dice(seed: string) {
  let state = 2166136261
  for (const c of seed) state = Math.imul(state ^ c.charCodeAt(0), 16777619)

  function next() {
    state = (state + 0x6d2b79f5) | 0
    let t = Math.imul(state ^ (state >>> 15), state | 1)
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61)
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296
  }
  const between = (low: number, high: number) => low + next() * (high - low)
  const whole = (low: number, high: number) => Math.floor(between(low, high + 1))

  return {
    between,
    whole,
    chance: (share: number) => next() < share,
    pick: <T>(list: readonly T[]): T => item(list, whole(0, list.length - 1)),
  }
}

export type Dice = ReturnType<typeof dice>
