/** What lies over the form, in the order in which the back key closes it. */
const order = ['layout', 'features', 'plans', 'panorama', 'films', 'photos', 'title', 'aiTitles', 'highlights', 'template', 'aiText'] as const
export type Layer = (typeof order)[number]

export function useLayers() {
  const open = reactive(Object.fromEntries(order.map(layer => [layer, false])) as Record<Layer, boolean>)
  onBackPress(press => {
    const first = order.find(layer => open[layer])
    if (!first || !press.byUser) return
    press.consume()
    open[first] = false
  })
  return open
}
