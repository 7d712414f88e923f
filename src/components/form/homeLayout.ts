const units = ['室', '厅', '卫', '阳台'] as const
type Range = [least: number, most: number]

/** What a home's layout is chosen from: how many rooms, halls, bathrooms and balconies it has, each as a text with its unit. */
export const homeLayout = (...ranges: [Range, Range, Range, Range]) =>
  ranges.map(([least, most], wheel) => Array.from({ length: most - least + 1 }, (_, index) => `${least + index}${units[wheel]}`))

/** The counts that are chosen, given by their places. */
export const layoutCounts = (wheels: string[][], places: number[]) => wheels.map((texts, wheel) => String(parseInt(texts[places[wheel] ?? 0] ?? '0', 10)))
