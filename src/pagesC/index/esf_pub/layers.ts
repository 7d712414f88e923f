/** What lies over the form, in the order in which the back key closes it. */
const order = ['layout', 'features', 'plans', 'panorama', 'films', 'photos', 'title', 'aiTitles', 'highlights', 'template', 'aiText'] as const
export type Layer = (typeof order)[number]

export function useLayers() {
  const open = reactive(Object.fromEntries(order.map(layer => [layer, false])) as Record<Layer, boolean>)
  const first = computed(() => order.find(layer => open[layer]))
  onBackPress(() => Boolean(first.value), () => { if (first.value) open[first.value] = false })
  return open
}
