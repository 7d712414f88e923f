/*
 * Assembles the pictures of an estate: albums by category, floor plans by rooms, and the mixed
 * gallery at the top of its page. The albums aren't stored but derived from the estate's id and
 * the position of a category, so the same estate gets the same set again. Cards, slides and
 * gallery all read from albums, which keeps their counts and pictures in step. A bare estate has a
 * single category with its own thumbnail.
 */
import { isBareEstate } from '../../../city/estates'
import { salesIn } from '../../../city/listings'
import { agentsNear } from './people'
import { day, daysAgo } from '../../../city/time'
import { times } from '../../../city/table'
import { city } from '../../../city'
import { TRIAL_AGENT } from '../../../city/users'
import { homeOf } from '../../../links'
import { photo } from '../../../photo'
import { estatePlans } from '../../../shared/estatePlans'
import { page, type Estate } from './facts'
import type { PictureKind } from '../../../pictures'

/**
 * Position matters besides the words: it enters the picture keys and the dates, so reordering the
 * categories changes both. The first one is also the one that a bare estate keeps.
 */
const kinds: { type: string; name: string; picture: PictureKind; words: string[] }[] = [
  { type: 'outside', name: '外观', picture: 'estate', words: ['从小区大门看过去', '傍晚的小区', '南面的几栋楼'] },
  { type: 'garden', name: '园林', picture: 'aerial', words: ['从楼上看下去', '中心花园'] },
  { type: 'stairs', name: '楼栋', picture: 'facade', words: ['单元门口', '楼间距', '去年刚刷过外墙'] },
  { type: 'around', name: '配套', picture: 'school', words: ['小区旁边的学校', ''] },
]

/** The photos of an estate, by category. */
export const albums = (estate: Estate) => (isBareEstate(estate) ? kinds.slice(0, 1) : kinds).map(({ picture, words, ...kind }, place) => {
  // Gives three to seven photos; estate 12 has 12 % 5 + 3 = 5. The first photo of the first
  // category uses the plain id as its key. Others add place * 9 + index, so the third photo of the
  // second category is 12-11. As index stays below 9, keys don't repeat within an estate. Captions
  // start over when the words run out.
  const photos = times(isBareEstate(estate) ? 1 : (estate.id + place * 5) % 5 + 3).map(index => ({
    big: isBareEstate(estate) ? estate.thumb : photo(picture, place || index ? `${estate.id}-${place * 9 + index}` : estate.id, { w: 1280, h: 960 }),
    desc: words[index % words.length] ?? '',
    taken: daysAgo(index * 17 + place * 5 + 3),
  }))
  // The picture kind and the captions stay behind; type, name, photos and the link go on.
  return { ...kind, photos, url: page('esf_house_album', estate, `&cate=${kind.type}`) }
})

/** The categories as cards, which open them. */
export const albumCards = (estate: Estate) => albums(estate).map(({ name, url, photos }) => ({ url, name, thumb: photos[0]?.big, total: photos.length }))

/** Who took a category's photos. */
export function photographer(estate: Estate, index: number) {
  // Photos are shared out among the nearby agents in turn: with three agents, index 5 falls to the
  // third.
  const agents = agentsNear(estate)
  // Without agents the remainder is NaN, the lookup gives undefined, and the trial agent takes the
  // place.
  const user = city.users.must(agents[index % agents.length]?.userId ?? TRIAL_AGENT)
  return { headimg: user.headimg, nickname: user.nickname, url: homeOf(user) }
}

/**
 * Dates become text here, and the photographer follows from the photo's position. Only the second
 * slide asks for a login.
 */
export const albumSlides = (estate: Estate, cate: string) =>
  (albums(estate).find(({ type }) => type === cate)?.photos ?? [])
    .map(({ big, desc, taken }, index) => ({ big, desc, datetext: day(taken), ...photographer(estate, index), needlogin: Number(index === 1) }))

/**
 * The index is the number of rooms. Above five the lookup gives undefined, so planTabs writes the
 * digit, as in 6室.
 */
const rooms = ['', '一室', '两室', '三室', '四室', '五室']

/** The floor plans of an estate by their number of rooms. */
export function planTabs(estate: Estate) {
  const plans = estatePlans(estate.id)
  // Tabs appear in the order in which the room counts first occur among the plans, and a count
  // without plans gets no tab.
  return [...new Set(plans.map(plan => plan.rooms))].map(num => {
    const its = plans.filter(plan => plan.rooms === num)
    return { num, name: rooms[num] ?? `${num}室`, total: its.length, plans: its, url: page('esf_house_units', estate, `&num=${num}`) }
  })
}

/** What there is to see of an estate, the moving pictures first. */
export function media(estate: Estate) {
  const sales = salesIn(estate)
  // Takes the first film in the table that shows one of the homes on sale here.
  const film = city.listingVideos.rows.find(({ saleId }) => sales.some(({ id }) => id === saleId))
  // Prefers a home with a panorama and otherwise falls back to the first one on sale. If nothing
  // is on sale, the entry is left out.
  const panorama = sales.find(({ has }) => has.vr) ?? sales[0]
  const size = { w: 1280, h: 960 }
  // Fills the eight places category by category, so later categories appear only if the earlier
  // ones leave room.
  const pictures = albums(estate).flatMap(({ photos }) => photos).slice(0, 8).map(({ big }) => ({ type: 'img', thumb: big, big, url: '' }))
  // The film and the panorama each come in as a list of one or none, which keeps the items free of
  // gaps.
  const items = isBareEstate(estate) ? pictures : [
    ...film ? [{ type: 'video', thumb: photo('estate', `${estate.id}-7`, size), big: '', url: `/pagesC/index/esf_video_detail?id=${film.id}&type=2` }] : [],
    ...panorama ? [{ type: 'vr', thumb: photo('room', `${panorama.id}-1`, size), big: '', url: `/pagesB/index/house_vr_detail?id=${panorama.id}&type=usedhouse`, needlogin: 1 }] : [],
    ...pictures,
  ]
  const names = { video: '视频', vr: '全景', img: '图片' }
  // Keeps the fixed order but drops the types that have no item, so no button leads nowhere.
  const types = (['video', 'vr', 'img'] as const).filter(type => items.some(item => item.type === type))
  // Each item carries the number of items of its own type, so with one film and eight photos the
  // film says 1 and every photo 8. Buttons are sent only if there are at least two types to switch
  // between.
  return {
    photoAlbum: items.map(item => ({ ...item, total: items.filter(({ type }) => type === item.type).length })),
    focusBtn: types.length > 1 ? types.map(type => ({ type, name: names[type] })) : [],
  }
}
