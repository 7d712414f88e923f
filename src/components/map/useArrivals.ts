/** The same records, of which the new ones come last and a few a frame, so that the page can be touched meanwhile. */
export function useArrivals<Row>(rows: () => readonly Row[], key: (row: Row) => number) {
  const there = shallowRef<readonly Row[]>([])
  let frame = 0

  function letIn(count: number) {
    const now = new Map(rows().map(row => [key(row), row]))
    const stay = there.value.flatMap(row => now.get(key(row)) ?? [])
    stay.forEach(row => now.delete(key(row)))
    there.value = [...stay, ...[...now.values()].slice(0, count)]
    if (now.size > count) frame = requestAnimationFrame(() => letIn(20))
  }

  watch(rows, () => {
    cancelAnimationFrame(frame)
    letIn(0)
  })
  onScopeDispose(() => cancelAnimationFrame(frame))
  return there
}
