/*
 * Builds the overview of known prices, either for new homes by project or for second-hand homes by
 * estate. index picks one side by deal_type, and the news lines, the totals and the rows all
 * follow that choice. Projects come from contract deals and then specials, with duplicates dropped
 * at their later places: ids 5, 3, 5, 8 become 5, 3, 8. The search words are then matched against
 * name, district and plate.
 */
import { city } from '../../city'
import { contractDeals, contractDealsOf } from '../../city/contractDeals'
import { deals, dealsIn } from '../../city/deals'
import { specialsLeft } from '../../city/offers'
import { districtOf, plateOf } from '../../city/places'
import type { Project } from '../../city/projects'
import { DAY, ago, day } from '../../city/time'
import { share } from '../../links'
import { distText } from '../../rows'
import type { Ask } from '../../script'
import { average } from '../../shared/cityPrices'
import { finds } from '../../shared/finds'
import { otherServices } from '../../shared/services'
import { agentOnDuty, dealtEstates, newestDeals } from '../used_deal_price/estates'
import { barOfPrices } from './deals'

/**
 * New means less than two days old. A missing time counts as 0 and so is not new.
 */
const isNew = (time = 0) => time > Date.now() - 2 * DAY

function projectRow(project: Project) {
  const { id, name, thumb, price } = project
  // A project can be here for its specials alone, so told may be empty. Then the line below the
  // name falls back to distText and the button has no label. The first entry of told is used as
  // the latest.
  const [told, specials] = [contractDealsOf(id), specialsLeft(id)]
  return {
    url: `/pagesH/index/house_deal_list?hid=${id}`,
    thumb,
    new: isNew(told[0]?.time),
    sdesc: specials.length ? `${specials.length}套特价房` : '',
    hname: name,
    desc: told.length ? `${told.length}份合同价，${ago(told[0]?.time ?? 0)}更新` : distText(project),
    aver_price: price || '',
    btn: told.length ? '查看' : '',
  }
}

function estateRow({ id, name, thumb }: typeof city.estates.rows[number]) {
  // The first deal is treated as the latest, for the mark and the date alike, while the price is
  // the average of the unit prices of all these deals.
  const sold = dealsIn(id)
  return {
    url: `/pagesC/index/esf_deal_list?hid=${id}`,
    thumb,
    new: isNew(sold[0]?.time),
    sdesc: '',
    hname: name,
    desc: `近期成交${sold.length}套，最近${day(sold[0]?.time ?? 0)}`,
    aver_price: average(sold.map(({ unitPrice }) => unitPrice)),
    btn: '查看',
  }
}

/** Projects of which a price is known, those with the newest first. */
const told = (ask: Ask) => city.projects.some([...new Set([...contractDeals.rows, ...city.specials.rows].map(({ projectId }) => projectId))])
  .filter(project => finds(ask.keys, [project.name, districtOf(project), plateOf(project)]))

/** New homes (1), or homes at second hand (2). */
export function index(ask: Ask) {
  // Any deal_type other than 2, a missing one included, means new homes.
  const used = ask.number('deal_type') === 2
  // Built on each call, though it is used only for new homes. The project must exist for each of
  // the six newest contracts.
  const newest = contractDeals.rows.slice(0, 6).map(({ projectId, building, time }) => ({ text: `${ago(time)}，有人晒出${city.projects.must(projectId).name}${building}合同价` }))
  // The figure of people looking is 4200 plus the number of leads. The page of rows is spread into
  // the answer last, beside the heading fields.
  return {
    pageTitle: '真实房价',
    title: 'Norvale楼市成交',
    info: {
      topimg: '/static/img/esf_cj_topbgs.jpg',
      des: '合同为证，看看别人多少钱买的',
      sdata1: [String(used ? deals.rows.length : contractDeals.rows.length), '条真实房价'],
      sdata2: [String(4200 + city.leads.rows.length), '人在看'],
      show_footer: 1,
      ...barOfPrices,
      pub_wx_url: agentOnDuty(),
    },
    msgList: used ? newestDeals() : newest,
    morebtn: '更多主题',
    moreList: otherServices('/pagesH/index/house_deal_index'),
    share: share(`/pagesH/index/house_deal_index?deal_type=${used ? 2 : 1}`, 'Norvale真实房价', '买房前，先看看别人多少钱买的'),
    ...used ? ask.page(dealtEstates(ask), estateRow) : ask.page(told(ask), projectRow),
  }
}
