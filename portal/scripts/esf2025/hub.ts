/*
 * Supplies the hub page for homes at second hand in two parts. home_base holds the header, slides,
 * menus and filter and needs nothing from the request. home_middles holds what changes with the
 * data: films, agents, urgent sales and topics. It passes the request on to the agents' cards,
 * which tell whether an agent was collected. Most of the rest is fixed text and links, shaped by
 * small helpers so that entries of a kind have the same fields.
 */
import { city } from '../../city'
import { offeredFilms } from '../../city/media'
import { link, share } from '../../links'
import { photo } from '../../photo'
import { author, badgeOf, banner, listingCard } from '../../rows'
import type { Ask } from '../../script'
import { saleFilter } from '../../shared/sales'
import { urgentSales } from '../index2025/bottom'
import { hotSearchKeys } from './list'

/**
 * The short note goes out under both des and tags. Login is off by default; the entry for selling
 * a home spreads this result and then sets login and alert, and that order makes its own values
 * win.
 */
const entry = (name: string, url: string, icon: string, des = '') => ({
  name,
  url,
  icon: `/static/img/used_icon/${icon}.png`,
  des,
  tags: des,
  login: false,
  alert: '',
  open_type: 'navigate',
  app2wx: false,
})
/**
 * Called with empty texts it still gives a complete entry, which is how the header leaves its left
 * place blank.
 */
const beside = (name: string, url: string, img: string) => ({ name, url, img, open_type: 'navigate', app2wx: false })

/** What the hub of homes at second hand starts with: its header, slides, menus and filter. */
export const home_base = () => ({
  searchLeftEntry: beside('', '', ''),
  hotSearchKeys: hotSearchKeys().map(({ skeys, url }) => ({ text: skeys, img: '', url })),
  mapEntry: beside('地图找房', '/pagesC/index/esf_map', '/static/img/map_tag.png'),
  searchRightEntry: beside('AI助手', '/pagesA/index/ai_agent', '/static/img/ai_top_w.png'),
  focusSlide: [banner(5, '真房源 假一赔百', '/pagesC/index/esf_index'), banner(6, '免费估价 看看您的房子值多少', '/pagesC/index/esf_gujia')],
  topMenus: [
    entry('排行榜', '/pagesC/index/esf_rank?type=jjjs', 'phb', '降价'),
    entry('找小区', '/pagesC/index/esf_house', 'zxq'),
    entry('找中介', '/pagesC/index/esf_agent', 'zjjr'),
    entry('地图找房', '/pagesC/index/esf_map', 'map_findhi'),
  ],
  midMenus: [
    entry('购房流程', '/pagesC/index/esf_buy_path', 'gflc_bt'),
    entry('成交价', '/pagesC/index/esf_deal_index', 'deal'),
    entry('备案机构', '/pagesC/index/esf_beian_companys', 'agency'),
    entry('从业人员', '/pagesC/index/esf_beian_agents', 'agents'),
    entry('我要估价', '/pagesC/index/esf_gujia', 'wygj_bt', '免费'),
    { ...entry('我要卖房', '/pagesC/index/esf_pub_house', 'wymf_bt'), login: true, alert: '登录之后发布房源,是否立即登录?' },
    entry('热门小区', '/pagesC/index/esf_hot_house', 'top_record'),
    entry('二手资讯', '/pagesC/index/esf_news', 'gflc'),
    entry('猜你喜欢', '/pagesC/index/esf_love_more', 'refresh_house'),
  ],
  ...saleFilter(),
  loveTipsDelay: 86400,
  share: share('/pagesC/index/esf_home', 'Norvale二手房', '真房源、真价格，随时带看'),
})

/**
 * Takes the request besides the agent, because havecollect depends on the uid sent with it.
 */
const agentCard = ({ userId, intro }: typeof city.agents.rows[number], ask: Ask) => {
  const user = city.users.must(userId)
  return {
    uid: userId,
    url: link.agent(userId),
    headimg: user.headimg,
    rzimg: badgeOf(user),
    name: user.nickname,
    desc: intro,
    chaturl: link.chat(userId),
    phone: user.phone,
    havecollect: city.collects.has(ask.number('uid'), 14, userId),
  }
}

/**
 * The order matters: home_middles picks each description and picture by position. "ready" is at
 * index 2, so it gets the third description and room picture 5. A topic added or moved here needs
 * its description at the same position there.
 */
const topics = { first: '第一套小家', family: '三代同堂', ready: '拎包入住', tax: '省税好房' }

/** What stands between the menus and the listings. */
export const home_middles = (ask: Ask) => {
  // Sorts a copy, since sorting the table's own rows would reorder them for everybody. The six
  // agents with the most deals are kept.
  const best = [...city.agents.rows].sort((a, b) => b.deals - a.deals).slice(0, 6).map(agent => agentCard(agent, ask))
  // The agents go out in three groups of two. With only three agents the groups hold 2, 1 and 0,
  // so the last can be empty. For the films, the link and thumb are set after the spreads, so a
  // card opens the film and not the listing.
  return {
    videoHouses: offeredFilms().slice(0, 6).map(({ id, saleId, userId, thumb }) => ({
      ...listingCard(city.sales.must(saleId)),
      ...author(userId),
      url: `/pagesC/index/esf_video_detail?id=${id}`,
      thumb,
      chaturl: link.chatAbout({ id: saleId, userId }),
      chatbtn: '微聊',
    })),
    recommendAgentTit: '优选经纪人推荐',
    recommendAgentMore: '/pagesC/index/esf_agent',
    recommendAgents: [best.slice(0, 2), best.slice(2, 4), best.slice(4)],
    usedHouseTit: '房源急售',
    usedHouseMore: '/pagesC/index/esf_index?feature=2',
    usedHouseHot: urgentSales(),
    topicTit: '主题找房',
    topicMore: '/pagesC/index/esf_special?type=family',
    topicItems: Object.entries(topics).map(([type, name], index) => ({
      img: photo('room', index + 3, { w: 400, h: 400 }),
      name,
      badge: type === 'tax' ? '省税' : '',
      desc: ['总价低、月供轻', '三室起步', '带上行李就能住', '满五唯一'][index],
      button: '去看看',
      url: `/pagesC/index/esf_special?type=${type}`,
    })),
  }
}
