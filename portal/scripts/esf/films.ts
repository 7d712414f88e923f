/*
 * Serves the films of homes for sale: a feed to swipe through, the page of a single film, and a
 * list with the filters of the sales. Each film leads to its home by saleId and to its publisher
 * by userId, and seller turns the latter into contact fields for all three. A request may name a
 * film or a home, so the ids have to be told apart. Plays are counted on the film's own record,
 * from which its page reads them.
 */
import { city } from '../../city'
import { estateOf } from '../../city/estates'
import { filmOf } from '../../city/films'
import { offeredFilms } from '../../city/media'
import { companyOf } from '../../city/people'
import { ago } from '../../city/time'
import { homeOf, link, share } from '../../links'
import { banner, distText, priceText } from '../../rows'
import { Ask, done, Refusal } from '../../script'
import { askedSales, saleFilter } from '../../shared/sales'
import { builtIn } from '../../shared/saleTold'

type Film = typeof city.listingVideos.rows[number]

/**
 * Films in one answer of the feed.
 */
const SLICE = 5
/**
 * Takes the id of the home, not that of the film.
 */
const feed = (saleId: number) => `/pagesC/index/esf_videos_detail?id=${saleId}`
const seller = ({ userId }: Film) => {
  const { id: uid, headimg, nickname, phone } = city.users.must(userId)
  return { uid, headimg, nickname, phone, company: companyOf(userId) }
}

/**
 * Here id is the home and vid the film; a client sends vid back to go on from there. The film's
 * own thumb comes after the spread of filmOf and so wins over one in it. Films whose id is a
 * multiple of 4 tell no time, so film 8 has an empty timedesc.
 */
function filmInFeed(film: Film) {
  const sale = city.sales.must(film.saleId)
  const estate = estateOf(sale)
  return {
    id: sale.id,
    vid: film.id,
    ...filmOf(film.id),
    thumb: film.thumb,
    hid: estate.id,
    hname: estate.name,
    price: sale.price || '面议',
    units: sale.layout,
    area: sale.area,
    hdec: sale.decoration,
    build_time: builtIn(sale),
    hface: sale.facing,
    htype: sale.only ? '满五唯一' : '商品房',
    address: distText(sale),
    timedesc: film.id % 4 ? `${ago(film.time)}更新` : '',
    url: link.sale(sale.id),
    ...seller(film),
    user_group: city.users.must(film.userId).group,
    homeurl: homeOf(city.users.must(film.userId)),
    share: share(feed(sale.id), sale.title, `${priceText(sale)} ${sale.layout} ${sale.area}㎡`, film.thumb),
  }
}

/** Films from one home on, or those after the last one that the client has. */
export function swVideo(ask: Ask) {
  const films = offeredFilms()
  // A vid decides if there is one, otherwise the first film of the home. If neither is found,
  // findIndex gives -1, which becomes 0, the beginning.
  const at = Math.max(0, films.findIndex(({ id, saleId }) => ask.number('vid') ? id === ask.number('vid') : saleId === ask.number('id')))
  // Swiping down starts behind the film that the client has: at place 4 it gets places 5 to 9.
  // Otherwise that film comes first, so places 4 to 8.
  const from = ask.text('sw') === 'down' ? at + 1 : at
  return films.slice(from, from + SLICE).map(filmInFeed)
}

/** Names the film by its own id, by that of its home, or by both. */
const filmAsked = (ask: Ask) =>
  city.listingVideos.get(ask.number('vid') || ask.number('id')) ?? city.listingVideos.rows.find(({ saleId }) => saleId === ask.number('id'))

export function setVideoHits(ask: Ask) {
  const film = filmAsked(ask)
  // Each call counts one play. An unknown film counts nothing, yet the answer is the same.
  if (film) film.plays++
  return done()
}

export function video_detail(ask: Ask) {
  // The number is tried as the id of a film first and as that of a home after that, so a film wins
  // where both have it.
  const film = filmAsked(ask)
  if (!film) throw new Refusal('该视频不存在或已删除')
  // Kept apart from the rest of the seller, because it goes out as company_name.
  const { company, ...agent } = seller(film)
  return {
    ...filmOf(film.id),
    thumb: film.thumb,
    title: film.title,
    ...agent,
    timediff: ago(film.time),
    plays: film.plays,
    company_name: company,
    agentUrl: homeOf(city.users.must(film.userId)),
    share: share(`/pagesC/index/esf_video_detail?id=${film.id}`, film.title, company, film.thumb),
  }
}

export const baseList = () => ({ ...saleFilter(), adSlide: [banner(47, '视频看房 足不出户选好房', '/pagesA/index/zt_detail?id=1', 130)] })

/** The page names an estate by its number alone, and goes on doing so when somebody looks for another one. */
const askedWithName = (ask: Ask) => new Ask({ ...ask.fields, hname: city.estates.get(ask.number('hid'))?.name ?? '' })

/**
 * The homes set the order, and each gives its first film or none. Homes without a film are gone
 * before paging, so they leave no gaps in a page. The name of the estate is added for the search
 * alone.
 */
export const videolists = (ask: Ask) => ({
  ...ask.page(askedSales(askedWithName(ask)).flatMap(({ id }) => offeredFilms().filter(({ saleId }) => saleId === id).slice(0, 1)), film => {
    const sale = city.sales.must(film.saleId)
    const { headimg, nickname, company } = seller(film)
    return {
      id: sale.id,
      url: feed(sale.id),
      photo: film.thumb,
      address: `${distText(sale)} ${estateOf(sale).name}`,
      unitsText: sale.layout,
      area: sale.area,
      price: sale.price,
      title: sale.title,
      headimg,
      username: nickname,
      company_name: company,
      timediff: ago(film.time),
    }
  }),
  share: share('/pagesC/index/esf_videos_index', 'Norvale视频看房', '经纪人实拍，足不出户选好房'),
})
