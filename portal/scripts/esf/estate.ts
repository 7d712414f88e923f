/*
 * Answers the pages of a single estate: its main page, films, album, floor plans and buildings.
 * Handlers find the estate with askedEstate and then join blocks from the modules for facts,
 * albums, buildings and people. The small row functions reshape shared items into the field names
 * that these pages use. A bare estate gets a shorter answer: no films, no link to its homes from
 * the album, and none of the blocks that more adds.
 */
import { city } from '../../city'
import { dealsIn } from '../../city/deals'
import { isBareEstate } from '../../city/estates'
import { companyOf } from '../../city/people'
import { distance } from '../../city/places'
import { rentsIn, salesIn, type Rent, type Sale } from '../../city/listings'
import { offeredFilms } from '../../city/media'
import { day } from '../../city/time'
import { offeredSales } from '../../city/tops'
import { homeOf, link, share } from '../../links'
import { czItem, estateItem, feedSale, priceText } from '../../rows'
import type { Ask } from '../../script'
import { albumCards, albums, albumSlides, media, planTabs } from './estate/album'
import { buildingsBlock, buildingsOf, plansIn, sitePlan } from './estate/buildings'
import { askedEstate, facts, page, type Estate } from './estate/facts'
import { agentList, agentNews, agentOnDuty, askList } from './estate/people'

/**
 * Passes on selected fields only, so something new in feedSale doesn't show up here until it is
 * added to both lists.
 */
function saleRow(sale: Sale) {
  const { url, title, address, price, area, photo, unitstext, labels, haveVr, haveHp, haveVideo, haveUnits } = feedSale(sale)
  return { url, thumb: photo, title, units: unitstext, area, price, address, label: labels, haveVr, haveHp, haveVideo, haveUnits }
}

/**
 * The rent travels as rprice in the shared item but as price here, which lets sales and rentals
 * share one row layout.
 */
function rentRow(rent: Rent) {
  const { photo, unitstext, rprice, url, title, area, address, labels } = czItem(rent)
  return { url, thumb: photo, title, units: unitstext, area, price: rprice, address, labels }
}

/**
 * A year of 0 becomes an empty openDate.
 */
function nearby(row: Estate) {
  const { proper_type, hname, url, thumb, aver_price, distText, ecount, zcount, haveVr, haveHp, haveVideo, haveUnits } = estateItem(row)
  return { url, thumb, hname, aver_price, properType: proper_type, distText, openDate: row.built || '', ecount, zcount, haveVr, haveHp, haveVideo, haveUnits }
}

function latestDeal(estate: Estate) {
  // The first deal stands for the latest, so this relies on the order in which dealsIn returns
  // them. With five deals, others holds four and the text counts 4 + 1 = 5. With none, deal is
  // undefined and the block goes out blank.
  const [deal, ...others] = dealsIn(estate.id)
  return deal
    ? {
        title: '小区成交价',
        desc: `近一年成交${others.length + 1}套`,
        area: deal.area,
        price: deal.unitPrice,
        url: `/pagesC/index/esf_deal_list?hid=${estate.id}`,
      }
    : { title: '', desc: '', area: '' }
}

function more(estate: Estate) {
  // The estate itself is excluded, as its distance of 0 would put it first. The nearest four are
  // shown.
  const near = city.estates.where(({ id }) => id !== estate.id).sort((a, b) => distance(a, estate) - distance(b, estate))
  // Plans from all room counts are flattened into one list, each linking to its own tab with the
  // plan's id added. The suggested homes come from the same district but from other estates, six
  // at most.
  return {
    used_deal_price: latestDeal(estate),
    unitsTabs: planTabs(estate).map(({ name, total, url }) => ({ name, total, url })),
    unitsList: planTabs(estate).flatMap(({ plans, url }) =>
      plans.map(({ id, thumb, layout, area }) => ({ thumb, unit_text: layout, area_text: `约${area}㎡`, url: `${url}&i=${id}` })),
    ),
    photoList: albumCards(estate),
    mapUrl: `/tiles/around/${estate.lng},${estate.lat}.png`,
    aroundHouse: near.slice(0, 4).map(nearby),
    loveList: offeredSales()
      .filter(({ districtId, estateId }) => districtId === estate.districtId && estateId !== estate.id)
      .slice(0, 6)
      .map(saleRow),
  }
}

/** An estate with all that its page shows. */
export function house_detail(ask: Ask) {
  const estate = askedEstate(ask)
  // Both lists are kept whole, because the totals count every home while the page shows four of
  // each.
  const [sales, rents] = [salesIn(estate), rentsIn(estate)]
  // The order of the spreads matters. The blank used_deal_price holds for a bare estate; for the
  // others, more comes last and replaces it with the latest deal. Moving more up would blank it
  // again.
  return {
    ...facts(estate),
    ...media(estate),
    ...buildingsBlock(estate),
    used_deal_price: { title: '', desc: '', area: '' },
    csList: { total: sales.length, list: sales.slice(0, 4).map(saleRow), moreurl: page('esf_index', estate) },
    czList: { total: rents.length, list: rents.slice(0, 4).map(rentRow), moreurl: `/pagesC/index/cz_index?keys=${estate.name}` },
    agentNews: agentNews(estate),
    agentList: agentList(estate, ask),
    askList: askList(estate),
    rand_agent: agentOnDuty(estate),
    bottom_housecount: sales.length,
    bottom_righturl: page('esf_index', estate),
    haveCollect: city.collects.has(ask.number('uid'), 5, estate.id),
    share: share(link.estate(estate.id), `${estate.name}${estate.price ? `，均价${estate.price}元/㎡` : ''}`, estate.tags.join('、'), estate.thumb),
    ...isBareEstate(estate) ? {} : more(estate),
  }
}

/**
 * A film belongs to an estate through its sale, so each film's sale is looked up. The three film
 * handlers build on this list, and a bare estate gives them an empty one.
 */
const filmsIn = (estate: Estate) => isBareEstate(estate) ? [] : offeredFilms().filter(({ saleId }) => city.sales.must(saleId).estateId === estate.id)
/**
 * The part that the film handlers have in common; each adds its own title and details.
 */
const filmed = ({ id, thumb, userId }: ReturnType<typeof filmsIn>[number]) => {
  const { headimg, nickname } = city.users.must(userId)
  return { url: `/pagesC/index/esf_video_detail?id=${id}&type=2`, thumb, headimg, nickname }
}

/** Homes of the estate that agents have filmed, each with its first film. */
export const video_houses = (ask: Ask) =>
  filmsIn(askedEstate(ask)).filter(({ saleId }, place, films) => films.findIndex(film => film.saleId === saleId) === place).slice(0, 6).map(film => {
    // Here the agent's name goes out as username, unlike in the other film lists.
    const { nickname, ...row } = filmed(film)
    const { price, layout, area, title } = city.sales.must(film.saleId)
    return { ...row, username: nickname, title, price: priceText({ price }), units: layout, area }
  })

/**
 * Takes the first five films even if several show the same home, whereas video_houses keeps one
 * for each home.
 */
export const house_detail_video = (ask: Ask) => filmsIn(askedEstate(ask)).slice(0, 5).map(film => ({ ...filmed(film), title: film.title }))

export function house_video(ask: Ask) {
  const estate = askedEstate(ask)
  // Only the first mention of the name is removed, then one 的 or space at the start. A title made
  // of the name, 的 and 三居室 becomes 三居室, which reads well after the separate name.
  return {
    ...ask.page(filmsIn(estate), film =>
      // Pages put the name of the estate before the title.
      ({
        ...filmed(film),
        hname: estate.name,
        title: film.title.replace(estate.name, '').replace(/^[的 ]/, ''),
        company_name: companyOf(film.userId),
        agentUrl: homeOf(city.users.must(film.userId)),
        pub_date: day(film.time),
      }),
    ),
    share: share(page('esf_house_video', estate), `${estate.name}小区视频`, '经纪人实地拍摄', estate.thumb),
  }
}

export function house_album_cate(ask: Ask) {
  const estate = askedEstate(ask)
  // The call button uses the agent on duty, whose phone is the only field needed here.
  const { phone } = agentOnDuty(estate)
  // Categories go out with their counts alone; the photos follow through house_album_list, which
  // is asked with the type as cate.
  return {
    data: albums(estate).map(({ type, name, photos }) => ({ type, name, total: photos.length })),
    leftBtn: isBareEstate(estate) ? {} : { url: page('esf_index', estate), name: '在售房源', desc: `共${salesIn(estate).length}套` },
    rightBtn: { phone, name: '电话咨询', desc: '小区专家为您解答' },
    share: share(page('esf_house_album', estate), `${estate.name}小区相册`, '看看住在这里是什么样', estate.thumb),
  }
}

/**
 * A cate that matches no category gives an empty list.
 */
export const house_album_list = (ask: Ask) => albumSlides(askedEstate(ask), ask.text('cate'))

export function house_album_units(ask: Ask) {
  const estate = askedEstate(ask)
  // Only the tabs are sent here. Their num comes back to house_units_list, which sends the plans.
  return {
    data: planTabs(estate).map(({ num, name, total }) => ({ num, name, total })),
    share: share(page('esf_house_units', estate), `${estate.name}户型图`, '找到适合一家人的户型', estate.thumb),
  }
}

export function house_units_list(ask: Ask) {
  const estate = askedEstate(ask)
  // A num without plans leaves tab undefined, and the answer is then an empty list.
  const tab = planTabs(estate).find(({ num }) => num === ask.number('num'))
  // One home on sale with as many rooms is enough to link the plans of the tab to the filtered
  // list. Without one the url stays empty, since that list would have nothing to show.
  const onSale = salesIn(estate).some(({ rooms }) => rooms === tab?.num)
  return (tab?.plans ?? []).map(({ id, thumb, layout, area }) => ({
    id,
    big: thumb,
    units: layout,
    areas: `${area}㎡`,
    url: onSale ? page('esf_index', estate, `&units_num=${tab?.num}`) : '',
  }))
}

export function house_loudong_detail(ask: Ask) {
  const estate = askedEstate(ask)
  return {
    ...sitePlan(estate),
    loudong: buildingsOf(estate).map((info, index) => ({ info, units: plansIn(estate, index) })),
    share: share(page('esf_house_loudong', estate), `${estate.name}楼栋分布`, '每栋楼的户型和在售房源', estate.thumb),
  }
}
