import type { ChatMessage } from './records'

/**
 * The messages that the chat holds and the latest ones that the portal has, as one list. `whole` is the newest one up to which
 * nothing is missing. Where the latest begin after it, something between is missing: then only what has come since stays.
 */
export function joined(held: ChatMessage[], latest: ChatMessage[], whole: number) {
  const known = new Map(held.map(row => [row.id, row]))
  const came = new Set(latest.map(row => row.id))
  const last = latest.at(-1)?.id ?? 0
  const meets = latest.some(row => row.id <= whole)
  const rest = held.filter(row => !came.has(row.id) && (meets || row.id > last))
  for (const { id, isread } of latest) {
    const row = known.get(id)
    // A mark that has come on the line may be newer than the answer.
    if (row) row.isread ||= isread
  }
  return {
    rows: [...rest, ...latest.map(row => known.get(row.id) ?? row)].sort((one, other) => one.id - other.id),
    /** How many have come since the portal looked. */
    since: rest.filter(row => row.id > last).length,
  }
}
