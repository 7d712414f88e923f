/** The same records, of which the new ones come a few a frame, so that the page can be touched meanwhile. */
export function useArrivals<Row>(rows: () => readonly Row[], key: (row: Row) => number) {
  const there = shallowRef<readonly Row[]>([])
  let frame = 0

  function add() {
    const known = new Set(there.value.map(key))
    let room = 8
    there.value = rows().filter(row => known.has(key(row)) || room-- > 0)
    if (room < 0) frame = requestAnimationFrame(add)
  }

  watch(rows, () => {
    cancelAnimationFrame(frame)
    add()
  })
  onUnmounted(() => cancelAnimationFrame(frame))
  return there
}
