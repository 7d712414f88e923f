/*
 * Puts projects side by side. pkList offers the user's chosen projects along with popular ones
 * still on sale, and pkResult builds the table for the ids sent to it. What the table says is held
 * in lines, and the shared comparison joins those with the projects and their heads.
 */
import { city } from '../../city'
import { plansOf } from '../../city/floorplans'
import { districtOf, plateOf } from '../../city/places'
import { saleStates, type Project } from '../../city/projects'
import { byHits } from '../../city/table'
import { day } from '../../city/time'
import { link, share } from '../../links'
import { newHouseItem } from '../../rows'
import type { Ask } from '../../script'
import { comparison, MOST, type Line } from '../../shared/comparison'

const trayItem = (project: Project) => ({ ...newHouseItem(project), disttext: districtOf(project), plateText: plateOf(project), checked: false })

/** The projects that a user has set aside, and some more. */
export function pkList(ask: Ask) {
  // A chosen project stays listed whatever its sale state; that test applies to the suggestions
  // alone. includes compares objects, so it relies on both lookups giving the same row objects.
  const chosen = city.projects.some(ask.numbers('hids'))
  const others = city.projects.where(project => project.saleState === 1 && !chosen.includes(project)).sort(byHits)
  return {
    pkData: chosen.map(trayItem),
    recomData: others.slice(0, 6).map(trayItem),
    share: share('/pagesB/index/house_pk', '楼盘对比', '最多6个楼盘放在一起看，差别一目了然'),
  }
}

const unknown = '暂无'
/**
 * When a project has several coupons, the first one found is shown.
 */
const couponOf = ({ id }: Project) => city.coupons.rows.find(({ projectId }) => projectId === id)

/**
 * An entry with a title alone heads the group after it; the others pair a title with a function
 * that reads the project. Such a function returns plain text, or an object with a name and either
 * a desc or a url. The order here is the order handed to the table. A price of 0 is worded as not
 * yet set, and so is the head in pkResult.
 */
const lines: Line<Project>[] = [
  ['价格与优惠'],
  ['参考均价', ({ price }) => price ? `${price}元/㎡` : '售价待定'],
  ['周边均价', ({ aroundPrice }) => `${aroundPrice}元/㎡`],
  ['购房优惠', project => {
    // Looked up once, because title, amount, date and stock all come from the same coupon.
    const coupon = couponOf(project)
    return coupon ? { name: coupon.title, desc: `<p><b>${coupon.title}</b></p><p>最高可省${coupon.amount}元，${day(coupon.until)}前领取有效，还剩${coupon.left}张。</p>` } : unknown
  }],
  ['位置'],
  ['区域板块', project => `${districtOf(project)} ${plateOf(project)}`],
  ['楼盘地址', ({ address }) => address],
  ['房子'],
  ['销售状态', ({ saleState }) => saleStates[saleState]],
  ['物业类型', ({ kind }) => kind],
  ['在售面积', ({ areas }) => `${areas.from}-${areas.to}㎡`],
  ['主力户型', project => ({ name: `${plansOf(project.id).length}个户型`, url: `/pagesB/index/house_units?hid=${project.id}&hname=${project.name}` })],
  ['装修情况', ({ decoration }) => decoration],
  ['产权年限', ({ years }) => `${years}年`],
  ['开盘时间', ({ opened }) => day(opened)],
  ['交房时间', ({ delivered }) => day(delivered)],
  ['小区'],
  ['总户数', ({ households }) => `${households}户`],
  ['容积率', ({ plotRatio }) => String(plotRatio)],
  ['绿化率', ({ greenRate }) => `${greenRate}%`],
  ['车位数', ({ parking }) => `${parking}个`],
  ['供暖方式', ({ heating }) => heating],
  ['物业公司', ({ manager }) => manager],
  ['物业费', ({ managerFee }) => `${managerFee}元/㎡·月`],
  ['更多'],
  ['开发商', ({ developer }) => developer],
  ['预售许可', ({ licence }) => licence || unknown],
  ['编辑点评', ({ intro }) => ({ name: '查看点评', desc: `<p>${intro}</p>` })],
]

export function pkResult(ask: Ask) {
  // Cut to MOST before the lookup, so the table and the share link keep to the same limit. join
  // without an argument puts commas between the ids: 3, 7 and 12 become hids=3,7,12.
  const hids = ask.numbers('hids').slice(0, MOST)
  const projects = city.projects.some(hids)
  return {
    ...comparison(projects, lines, ({ id, name, price, thumb, phone }) => ({
      hid: id,
      hname: name,
      price: price ? `${price}元/㎡` : '售价待定',
      thumb,
      url: link.project(id),
      phone,
    })),
    share: share(`/pagesB/index/house_pk_result?hids=${hids.join()}`, projects.map(({ name }) => name).join('、'), '这几个楼盘，哪个更适合你？'),
  }
}
