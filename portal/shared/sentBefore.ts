/** What says the same and came minutes ago: whoever got no answer sends it again. */
export function sentBefore<Row extends { time?: number, created?: number }>(rows: readonly Row[], sent: Partial<NoInfer<Row>>) {
  const since = Date.now() - 15 * 60000
  return rows.find(row => (row.time ?? row.created ?? 0) > since && Object.entries(sent).every(([name, value]) => Reflect.get(row, name) === value))
}
