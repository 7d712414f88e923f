import { estates, isBareEstate } from './estates'
import { layout } from './floorplans'
import { agents } from './people'
import { random } from './random'
import { table, times } from './table'
import { daysAgo } from './time'

const { pick, int, chance } = random(17)

/** Homes that were sold at second hand, as agents have told it. Of some nobody knows more than the price. */
export const deals = table(44001, times(260), id => {
  const estate = pick(estates.rows.filter(row => !isBareEstate(row)))
  const [area, known] = [int(52, 146), id === 44001 || chance(0.85)]
  const unitPrice = Math.round(estate.price * int(90, 108) / 1000) * 10
  return {
    estateId: estate.id,
    /** Who has told it; 0 when nobody is named. */
    userId: known ? pick(agents.rows).userId : 0,
    building: known ? `${int(1, estate.buildings)}栋` : '',
    floor: known ? pick(['低楼层', '中楼层', '高楼层']) : '',
    decoration: known ? pick(['精装', '简装', '豪装', '毛坯']) : '',
    layout: layout(area).text,
    area,
    /** In 万 yuan, and in yuan per square metre. */
    price: Math.round(unitPrice * area / 10000),
    unitPrice,
    photos: [] as string[],
    time: daysAgo(int(3, 300)),
  }
})
deals.rows.sort((a, b) => b.time - a.time)

/** The latest first, whenever somebody has told of them. */
export const dealsIn = (estateId: number) => deals.where(deal => deal.estateId === estateId).sort((a, b) => b.time - a.time)
