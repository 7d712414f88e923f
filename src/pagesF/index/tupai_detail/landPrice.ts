/** The figures that the calculator takes, as texts. Money is in units of 10,000 yuan. */
export interface LandFigures {
  cr_area: string
  deal_price: string
  volume_rate: string
  start_price: string
}

/** Nothing is divided by zero. */
const rounded = (value: number) => (Number.isFinite(value) ? String(roundFixed(value)) : '--')

/** What a plot costs: the land and the floor in yuan per square metre, and the premium in percent. */
export function landPrice({ cr_area, deal_price, volume_rate, start_price }: LandFigures) {
  const [area, total, ratio, start] = [cr_area, deal_price, volume_rate, start_price].map(Number) as [number, number, number, number]
  return {
    dj: rounded((10000 * total) / area),
    lmj: rounded((10000 * total) / (area * ratio)),
    yjl: rounded(((total - start) / start) * 100),
  }
}
