/*
 * Builds the start page of an agent in one reply: menus, the homes looked at most, the totals, and
 * the figures of the last seven days. agent_manage refuses anybody who isn't an agent, then counts
 * homes, works and customers once and puts the same counts into several parts of the page. pushed
 * ranks sales and rentals together by their hits in that week and keeps three. Nothing is changed
 * here; the page only reads.
 */
import { city } from '../../city'
import { isNew } from '../../city/customers'
import { estateOf } from '../../city/estates'
import { rentsBy, salesBy } from '../../city/listings'
import { hitsBetween } from '../../city/looks'
import { agentOf } from '../../city/people'
import { byHits } from '../../city/table'
import { midnight } from '../../city/time'
import { homeOf, link, share } from '../../links'
import { priceText, rentText } from '../../rows'
import { done, refused, type Ask } from '../../script'
import { cityPrices } from '../../shared/cityPrices'
import { homesOf, serviceOf, talksSince, visitsTo, worksOf } from '../../shared/agentWork'

/**
 * more is spread last, so an entry has desc, badge or btn only where its caller gives them. The
 * icon is a path without its ending: 'my/cz' becomes '/static/my/cz.png'.
 */
const entry = (name: string, url: string, icon: string, more: { desc?: string; badge?: string; btn?: string } = {}) => ({
  name,
  url,
  icon: `/static/${icon}.png`,
  ...more,
})

/** The homes of an agent that were looked at most this week. */
const pushed = (userId: number) => [
  ...salesBy(userId).map(sale => ({ home: sale, url: link.sale(sale.id), price: priceText(sale) })),
  ...rentsBy(userId).map(rent => ({ home: rent, url: link.rent(rent.id), price: rentText(rent) })),
].map(row => ({ ...row, hits: hitsBetween(row.home, midnight(6)) })).sort(byHits).slice(0, 3)

/** Where an agent's day begins. */
export function agent_manage(ask: Ask) {
  const { member } = ask
  const { id, nickname, headimg } = member
  // This comes before the counting, so a member who isn't an agent gets the refusal and no
  // half-empty page.
  if (!agentOf(id)) return refused('您还不是经纪人，请先完成经纪人认证')
  // The number of sales is told in the menu, in cs_total and in the share text; one count keeps
  // the three equal.
  const [sales, rents, works] = [salesBy(id).length, rentsBy(id).length, worksOf(id).length]
  // Six days back plus today makes the seven days that actives_tips names. Yesterday's visits are
  // counted below in the same way, from midnight(1) up to midnight().
  const week = midnight(6)
  // The whole list is kept because three numbers come from it: those who wait, the total, and
  // those whose since falls in the week.
  const customers = city.customers.where(({ userId }) => userId === id)
  // The menu tells the most pressing thing first. With 3 of 10 customers waiting it says 3位待跟进,
  // with none waiting 共10位客户, and with no customers at all 暂无客户.
  const waiting = customers.filter(isNew).length
  // Counts rentals in status 3 that also carry a remark. It becomes the badge of the rental menu,
  // where `objected || ''` turns 0 into an empty text, so that no badge with a zero is sent.
  const objected = city.rents.where(({ userId, status, remark }) => userId === id && status === 3 && remark !== '').length
  const figures = (name: string, desc: number, url: string) => ({ name, desc, url })
  return {
    ...done(),
    data: {
      uid: id,
      username: nickname,
      headimg,
      agent_home: homeOf(member),
      agent_score: serviceOf(id).total,
      agent_score_url: `/pagesF/my/agent_score?uid=${id}`,
      headmenu: [
        entry('客户管理', '/pagesG/my/esf_customer_manage', 'img/esf_khgl', {
          desc: waiting ? `${waiting}位待跟进` : customers.length ? `共${customers.length}位客户` : '暂无客户',
        }),
        entry('房源管理', '/pagesG/my/esf_manage', 'img/esf_csgl', { desc: sales ? `在售${sales}套` : '暂无在售房源' }),
      ],
      topmenu: [
        entry('描述模板', '/pagesG/my/esf_desc_temp', 'img/used_icon/desc_temp'),
        entry('预约刷新', '/pagesG/my/esf_order_record', 'img/used_icon/refresh_house'),
        entry('置顶记录', '/pagesG/my/esf_top_record', 'img/used_icon/top_record'),
        entry('发布出售', '/pagesC/index/esf_pub_house', 'img/used_icon/wymf_bt'),
        entry('独家房源库', '/pagesG/my/esf_dujia', 'img/used_icon/dujia_house'),
        entry('联卖房源', '/pagesG/my/esf_lianmai_house', 'img/lm_ico'),
        entry('我的合作', '/pagesG/my/esf_lianmai_list', 'my/lmhz'),
        entry('出租管理', '/pagesG/my/cz_manage', 'my/chuzu', { badge: String(objected || '') }),
        entry('发布出租', '/pagesC/index/cz_pub', 'my/cz'),
        entry('我的商铺', '/pagesH/index/shop_manage', 'my/shop_icon'),
      ],
      staticmenu: [
        entry('我的数据', '/pagesF/my/agent_static', 'img/used_icon/agents', {
          desc: `昨日房源访问${visitsTo(homesOf(id), midnight(1), midnight())}次`,
          btn: '查看',
        }),
        entry('市场分析', '/pagesF/my/used_analysis', 'img/used_icon/deal', { desc: `二手房均价${cityPrices.used().price}元/㎡`, btn: '查看' }),
        entry('内容排行', '/pagesG/my/esf_pub_manage', 'img/used_icon/phb', { desc: works ? `已发布作品${works}个` : '还没有发布作品', btn: '查看' }),
      ],
      houses: pushed(id).map(({ home, url, price }) => ({ thumb: home.thumb, cell: estateOf(home).name, unitstext: home.layout, price, url })),
      houses_tips: '近7日看的人最多',
      houses_more: '/pagesG/my/esf_manage',
      cs_total: sales,
      cz_total: rents,
      actives: [
        figures('房源访问', visitsTo(homesOf(id), week), '/pagesF/my/agent_static'),
        figures('微聊咨询', talksSince(id, week).length, '/pagesA/message/index'),
        figures('新增客户', customers.filter(({ since }) => since >= week).length, '/pagesG/my/esf_customer_manage'),
      ],
      actives_tips: '近7日',
      share_data: { ...share(homeOf(member), `${nickname}的店铺`, `在售${sales}套，在租${rents}套`, headimg), path: homeOf(member), wxapp: true },
    },
  }
}
