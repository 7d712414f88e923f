/*
 * Lets a user put floor plans side by side. One handler lists the plans that were set aside, the
 * other builds the comparison table from the ids chosen among them. The table's rows come from
 * `lines`, where each entry pairs a label with a function that reads the value from a plan, and
 * the shared `comparison` puts them together with a heading for each plan.
 */
import { city } from '../../city'
import { planStates, unitPrice, type Floorplan } from '../../city/floorplans'
import { link, share } from '../../links'
import { unitsItem } from '../../rows'
import type { Ask } from '../../script'
import { comparison, MOST, type Line } from '../../shared/comparison'
import { heightOf, projectOf, report, roofsOf } from './plans'

/** The floor plans that a user has set aside. */
export function pkList(ask: Ask) {
  return {
    pkData: city.floorplans.some(ask.numbers('ids')).map(plan => ({
      ...unitsItem(plan),
      url: link.floorplan(plan.id),
      areaText: `建面约${plan.area}㎡`,
      price: unitPrice(plan),
      hname: projectOf(plan).name,
      checked: false,
    })),
    recomData: [],
    share: share('/pagesB/index/house_units_pk', '户型对比', '最多6个户型放在一起看，差别一目了然'),
  }
}

/**
 * Entries with a label alone carry no value and open a group of rows. A reader returns plain text,
 * or an object when the cell also has a link or an explanation. Missing prices read 待定. The down
 * payment is 30% rounded up to whole 万: a total of 155 gives 46.5, shown as 47.
 */
const lines: Line<Floorplan>[] = [
  ['所在楼盘'],
  ['楼盘名称', plan => {
    const { id, name } = projectOf(plan)
    return { name, url: link.project(id) }
  }],
  ['分布楼栋', plan => roofsOf(plan) ? `${roofsOf(plan)}号楼` : '待定'],
  ['装修情况', plan => projectOf(plan).decoration],
  ['价格'],
  ['参考单价', plan => unitPrice(plan) ? `${unitPrice(plan)}元/㎡` : '待定'],
  ['参考总价', ({ total }) => total ? `约${total}万` : '待定'],
  ['三成首付', ({ total }) => total ? { name: `约${Math.ceil(total * 0.3)}万`, desc: `<p>按首套房首付三成估算：</p><p>${total}万 × 30% ≈ ${Math.ceil(total * 0.3)}万</p><p>实际比例以贷款银行审批为准。</p>` } : '待定'],
  ['户型'],
  ['居室', ({ layout }) => layout],
  ['建筑面积', ({ area }) => `${area}㎡`],
  ['朝向', ({ facing }) => facing],
  ['层高', plan => `${heightOf(plan)}米`],
  ['销售状态', ({ saleState }) => planStates[saleState]],
  ['户型特点', ({ tags }) => ({ name: tags[0] ?? '方正', desc: `<ul>${tags.map(tag => `<li>${tag}</li>`).join('')}</ul>` })],
  ['户型评测', plan => report(plan) ? { name: '查看评测', url: report(plan) } : '暂无'],
]

export function pkResult(ask: Ask) {
  // Cut before the lookup, so that the table and the shared link are limited to the same ids.
  const ids = ask.numbers('ids').slice(0, MOST)
  const plans = city.floorplans.some(ids)
  return {
    ...comparison(plans, lines, plan => {
      const { id, name, phone } = projectOf(plan)
      return {
        hid: id,
        hname: name,
        title: `${name} ${plan.name}`,
        price: unitPrice(plan) ? `${unitPrice(plan)}元/㎡` : '',
        thumb: plan.thumb,
        url: link.floorplan(plan.id),
        phone,
      }
    }),
    share: share(`/pagesB/index/house_units_pk_result?ids=${ids.join()}`, '户型对比结果', plans.map(({ layout, area }) => `${layout} ${area}㎡`).join('、')),
  }
}
