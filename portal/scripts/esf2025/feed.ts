/*
 * Builds the feed of homes for sale, in which other cards stand at fixed places. home_lists turns
 * the sales asked for into cards, puts in the extras if the feed is not narrowed down, and cuts
 * pages last. Each card is a type with its data, and the type tells the page how to draw it. The
 * extras are built anew for each request that shows them.
 */
import { city } from '../../city'
import { estateOf } from '../../city/estates'
import type { Sale } from '../../city/listings'
import { FAMOUS_PROJECT } from '../../city/projects'
import { byHits } from '../../city/table'
import { offeredSales } from '../../city/tops'
import { link } from '../../links'
import { photo } from '../../photo'
import { hubHouse, houseCard, houseIcons, listedSale, usedhouseIcons } from '../../rows'
import { Ask } from '../../script'
import { ranked } from '../../shared/hotLists'
import { askedSales, saleFilter } from '../../shared/sales'
import { matching, planItems } from '../../shared/showcase'
import { hot_house } from '../esf/lists'

const card = (type: string, data: object) => ({ type, data })

function listing(sale: Sale) {
  // Only ids that leave 1 or 6 when divided by 8, such as 9 and 14, may become video cards, and
  // only if a film exists. The others stay normal cards, so films are spread thinly through the
  // feed.
  const film = [1, 6].includes(sale.id % 8) && city.listingVideos.rows.find(({ saleId }) => saleId === sale.id)
  const data = { ...listedSale(sale), cell: estateOf(sale).name }
  return film
    ? card('video_house', { ...data, photo: film.thumb, url: `/pagesC/index/esf_video_detail?id=${film.id}` })
    : card('normal', { ...data, ...usedhouseIcons(sale) })
}

const small = ({ id, thumb, title, price }: Sale) => ({ url: link.sale(id), photo: thumb, title, price })

/** What stands among the listings as long as nobody looks for something of their own, by its place. */
function extras(ask: Ask): Record<number, object> {
  // Several cards share this list in its own order, which is why the ranking sorts a copy. The
  // card at 30 takes the 21st to 23rd sale and has no houses if there are fewer than 21.
  const open = offeredSales().filter(({ price }) => price > 0)
  const chosen = ask.text('feature')
  // An empty request carries no filters, so the counts of plans and aerial views cover everything
  // and not what this visitor filters by.
  const all = new Ask({})
  // The keys are places in the finished feed, counted from 0 and including the extras before them.
  // They must stay whole numbers, because JavaScript then walks them in ascending order, which
  // home_lists relies on.
  return {
    2: card('tags', { title: '大家都在找', list: saleFilter().featureList.map(one => ({ ...one, checked: String(one.value) === chosen })) }),
    5: card('rank', {
      title: '热门榜',
      morebtn: '更多',
      moreurl: '/pagesC/index/esf_rank?type=hot',
      houses: [...open]
        .sort(byHits)
        .slice(0, 3)
        .map((sale, index) => ({ ...small(sale), num: index + 1 })),
    }),
    8: card('house_find', {
      img: photo('banner', 8, { w: 340, h: 240, text: '帮您找房 说说要求就行' }),
      title: '想要什么样的家？',
      btn: '帮我找房',
      url: '/pages/index/house_find?ctype=2',
    }),
    11: card('topic', {
      title: '拎包入住',
      morebtn: '全部',
      moreurl: '/pagesC/index/esf_special?type=ready',
      desc: '装修好了，带上行李就能住',
      houses: open
        .filter(({ decoration }) => decoration === '豪装')
        .slice(0, 3)
        .map(small),
    }),
    15: card('newhouse', newHome(FAMOUS_PROJECT)),
    18: card('newhouse_entry', {
      title: '也看看新房',
      desc: `${city.projects.where(({ saleState }) => saleState === 1).length}个楼盘在售`,
      btn: '去新房',
      url: '/pagesA/index/house_index',
      entry: [
        { icon: '/static/img/used_icon/phb.png', count: ranked('seen').length, name: '热榜', url: '/pagesA/index/house_hot_list' },
        { icon: '/static/img/used_icon/fygl.png', count: planItems(all).length, name: '户型', url: '/pagesH/index/units_vr_index' },
        { icon: '/static/img/used_icon/hpsj.png', count: matching(all, ({ has }) => has.aerial).length, name: '航拍', url: '/pagesH/index/house_vr_index' },
      ],
    }),
    21: card('zt', {
      title: '学区地图',
      tags: '专题',
      url: '/pagesA/index/zt_detail?id=2',
      imgs: [{ url: '/pagesA/index/zt_detail?id=2', img: photo('topic', 4, { w: 340, h: 200, text: '走路上学' }) }],
    }),
    24: card('newhouse', newHome(104)),
    27: card('ad', {
      title: '免费估价',
      tags: '广告',
      url: '/pagesC/index/esf_gujia',
      imgs: [{ url: '/pagesC/index/esf_gujia', img: photo('banner', 4, { w: 340, h: 200, text: '免费估价 一分钟出结果' }) }],
    }),
    30: card('topic', {
      title: '热门小区',
      morebtn: `${hot_house().list.length}个`,
      moreurl: '/pagesC/index/esf_hot_house',
      desc: '配套成熟，房源多',
      houses: open.slice(20, 23).map(small),
    }),
  }
}

function newHome(id: number) {
  const project = city.projects.must(id)
  // These cards spell the two keys in lower case, so the originals are taken out and given back
  // renamed. The thumb comes last to win over those spread before it.
  const { distText, areaText, ...rest } = hubHouse(project, 1)
  return { ...rest, ...houseIcons(project), thumb: houseCard(project).thumb, type_badge: '新房', disttext: distText, areatext: `${areaText}㎡` }
}

/** The hub's feed: listings by what is asked for, among them other cards. */
export function home_lists(ask: Ask) {
  const sales = askedSales(ask)
  const cards = sales.map(listing)
  // An equal count means that no filter took anything away. A chosen feature keeps the extras as
  // well, so the card of tags stays and shows which one is checked. Each insertion lengthens the
  // list before the next place is tested: with 4 listings, place 2 makes 5 cards, place 5 then
  // fits at the end, and 8 is beyond the 6 there are.
  if (sales.length === offeredSales().length || ask.text('feature'))
    for (const [place, extra] of Object.entries(extras(ask))) if (Number(place) <= cards.length) cards.splice(Number(place), 0, extra as typeof cards[number])
  // Pages are cut after the extras are in, so they take up room: a full first page has them at 2,
  // 5, 8 and 11 and holds 8 listings. Inserting per page would repeat them.
  return ask.page(cards, one => one, 12)
}
