/*
 * Answers a question about new homes with a Markdown text and up to six cards. The question
 * becomes a wish, the wish is matched against projects in ever looser steps, and one resulting
 * list feeds the table, the praised project and the cards, so their order agrees. A question about
 * loans leaves early with a loan text but keeps the cards.
 */
import { city } from '../../city'
import { plansOf } from '../../city/floorplans'
import { districtOf } from '../../city/places'
import { isBare, type Project } from '../../city/projects'
import { byHits, byPrice } from '../../city/table'
import { houseCard } from '../../rows/projects'
import { loanText } from './loan'
import { wishOf, wishText, type Wish } from './wish'

/**
 * Rooms or budget of 0 set no limit. Under a budget, plans without a known total drop out: with
 * 200, a total of 200 passes, while 0 and 201 fail.
 */
function plansFor(project: Project, { rooms, budget, tags }: Wish) {
  if (tags.some(tag => !project.tags.includes(tag))) return []
  return plansOf(project.id).filter(plan => (!rooms || plan.rooms === rooms) && (!budget || (plan.total > 0 && plan.total <= budget)))
}

/** What fits best: without a match for everything the place goes first. */
function found(wish: Wish) {
  const open = city.projects.where(project => project.saleState === 1 && !isBare(project)).sort(wish.cheapest ? byPrice : byHits)
  // Without a place in the wish, isIn accepts every project and near equals open.
  const near = open.filter(wish.isIn)
  return [
    near.filter(project => plansFor(project, wish).length),
    open.filter(project => plansFor(project, wish).length),
    near, open,
  ].find(rows => rows.length) ?? []
}

const priceOf = ({ price }: Project) => price ? `${price}元/㎡` : '待定'
const line = (project: Project) => `| ${project.name} | ${districtOf(project)} | ${priceOf(project)} | ${project.areas.from}-${project.areas.to}㎡ | ${project.decoration} | ${project.tags.join('、')} |`

function praise(project: Project, wish: Wish, origin: string) {
  // When no plan fits, the project's first plan stands in, so the praise can still show a layout.
  const plan = plansFor(project, wish)[0] ?? plansOf(project.id)[0]
  return `### 重点看：${project.name}

![${project.name}](${origin}${project.thumb})

${project.intro}

- **位置**：${project.address}
- **户型**：${plan ? `${plan.name} ${plan.layout}，建面约${plan.area}㎡，${plan.tags.join('、')}` : '以售楼处公示为准'}
- **总价**：${plan?.total ? `约${plan.total}万` : '待定'}
- **社区**：容积率${project.plotRatio}，绿化率${project.greenRate}%，${project.households}户`
}

export function adviseNew(question: string, origin: string) {
  const wish = wishOf(question, city.projects.rows)
  const named = city.projects.where(({ name }) => question.includes(name))
  // Named projects lead, and the rest come from the district of the first one, whatever place the
  // question mentions.
  const projects = [...new Set([...named, ...found(named[0] ? { ...wish, isIn: ({ districtId }) => districtId === named[0]?.districtId } : wish)])].slice(0, 6)
  const homes = projects.map(houseCard)
  // The || also passes over a total of 0, so an unpriced plan leads to the 200 as well.
  if (/首付|月供|贷款|公积金/.test(question)) return { text: loanText(question, wish.budget || plansOf(named[0]?.id ?? 0)[0]?.total || 200), homes }
  const [first] = projects
  const understood = wishText(wish)
  // The list may come from a looser step, so its first project is tested again before the text
  // claims a match.
  const isMet = first && wish.isIn(first) && plansFor(first, wish).length
  const opening = named[0]
    ? `先把**${named[0].name}**和同区的楼盘放在一起比一比：`
    : `${understood ? `您想找**${understood}**的新房，` : '结合近期的关注度和口碑，'}${isMet ? '我从在售楼盘里选出' : '暂时没有完全符合的，最接近的有'}${Math.min(4, projects.length)}个：`
  return {
    homes,
    text: `${opening}

| 楼盘 | 区域 | 均价 | 建面 | 交付 | 特点 |
| --- | --- | --- | --- | --- | --- |
${projects.slice(0, 4).map(line).join('\n')}

${first ? praise(first, wish, origin) : ''}

### 看房前准备

1. 早晚各去一次，留意采光和噪音
2. 让顾问拿出**预售许可证**和一房一价表
3. 到实地量一量主卧和阳台，样板间的家具往往偏小

告诉我您的预算、上班地点或孩子几岁，我可以再帮您缩小范围。`,
  }
}
