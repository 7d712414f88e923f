/**
 * Gives texts of two halves, each of which says something by itself. A pair comes again only after all others, so what
 * stands near each other differs.
 */
export function phrases(firsts: readonly string[], seconds: readonly string[]) {
  let count = 0
  return () => {
    const [turn, round] = [count % firsts.length, Math.floor(count / firsts.length)]
    count++
    return `${firsts[turn]}${seconds[(turn + round) % seconds.length]}`
  }
}

const said = new Set<string>()

/** The next text that somebody hasn't said before. */
export function unsaid(userId: number, next: () => string) {
  let text = next()
  for (let tries = 0; said.has(`${userId} ${text}`) && tries < 300; tries++) text = next()
  said.add(`${userId} ${text}`)
  return text
}
