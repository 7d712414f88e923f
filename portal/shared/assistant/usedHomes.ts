/*
 * Answers a question about used homes with a Markdown text and up to six cards. Tags are
 * recognised from those the sales carry, then the offered sales are narrowed by place and wish,
 * loosening step by step until something is left. The table, the praised home and the cards draw
 * on that one sorted list.
 */
import { city } from '../../city'
import { estateOf } from '../../city/estates'
import type { Sale } from '../../city/listings'
import { districtOf } from '../../city/places'
import { byHits, byPrice } from '../../city/table'
import { offeredSales } from '../../city/tops'
import { homeOf, link } from '../../links'
import { saving } from '../../rows'
import { loanText } from './loan'
import { wishOf, wishText, type Wish } from './wish'

/**
 * Every named tag must be there, while rooms or budget of 0 set no limit. With a budget of 150, a
 * sale at 150 fits and one at 151 doesn't.
 */
const fits = (sale: Sale, { rooms, budget, tags }: Wish) =>
  tags.every(tag => sale.tags.includes(tag)) && (!rooms || sale.rooms === rooms) && (!budget || sale.price <= budget)

function found(wish: Wish) {
  // Sales without a price go first of all, since a price of 0 would pass any budget and lead the
  // cheapest.
  const open = offeredSales().filter(({ price }) => price > 0).sort(wish.cheapest ? byPrice : byHits)
  const near = open.filter(wish.isIn)
  // The place is given up before rooms, budget and tags; the result is empty only when no priced
  // sale is offered.
  return [near.filter(sale => fits(sale, wish)), open.filter(sale => fits(sale, wish)), near, open].find(rows => rows.length) ?? []
}

function card(sale: Sale) {
  const user = city.users.must(sale.userId)
  return {
    url: link.sale(sale.id),
    thumb: sale.thumb,
    cell: estateOf(sale).name,
    title: sale.title,
    unitstext: sale.layout,
    area: `${sale.area}㎡`,
    headimg: user.headimg,
    nickname: user.nickname,
    homeurl: homeOf(user),
    chatbtn: '微聊',
    chaturl: link.chatAbout(sale),
  }
}

const line = (sale: Sale) => `| ${estateOf(sale).name} | ${districtOf(sale)} | ${sale.layout} | ${sale.area}㎡ | **${sale.price}万** | ${sale.floor}/${sale.floors}层 |`

function praise(sale: Sale, origin: string) {
  const estate = estateOf(sale)
  const less = saving(sale)
  return `### 可以先看这套

![${estate.name}](${origin}${sale.thumb})

${sale.desc}

- **单价**：${sale.unitPrice}元/㎡${less > 0 ? `，比小区均价低约${less}%` : ''}
- **朝向**：${sale.facing}，${sale.decoration}
- **税费**：${sale.only ? '满五唯一，可免个税和增值税' : `持有${sale.held}年，成交前请先算清税费`}`
}

export function adviseUsed(question: string, origin: string) {
  const wish = wishOf(question, city.sales.rows)
  const sales = found(wish).slice(0, 6)
  const homes = sales.map(card)
  // Without a budget in the question the loan is reckoned on 150.
  if (/首付|月供|贷款|公积金/.test(question)) return { text: loanText(question, wish.budget || 150), homes }
  const [first] = sales
  const understood = wishText(wish)
  // A fallback list can hold homes that miss the wish, so the first one decides whether the text
  // admits that nothing fits fully.
  const isMet = first && wish.isIn(first) && fits(first, wish)
  return {
    homes,
    text: `${understood ? `您想找**${understood}**的二手房，${isMet ? '' : '暂时没有完全符合的，'}` : '按最近的关注度，'}这几套值得看看：

| 小区 | 区域 | 户型 | 面积 | 总价 | 楼层 |
| --- | --- | --- | --- | --- | --- |
${sales.slice(0, 5).map(line).join('\n')}

${first ? praise(first, origin) : ''}

### 签约前核对三件事

1. 产权是否清晰，有没有抵押和查封
2. 户口、学位和租约什么时候能处理完
3. 定金和尾款都走**资金监管**

要不要我按总价或楼层再排一次？`,
  }
}
