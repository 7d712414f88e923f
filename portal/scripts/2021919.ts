/*
 * Answers the requests of the 919 campaign: its home page, coupons, special offers, floor plans
 * and word envelopes. Shared campaign code supplies the heads, lists and claims; added here are
 * the project types and the live room. Home page operations return the first few entries of lists
 * that the list operations give out in pages.
 */
import { city } from '../city'
import { specialsLeft } from '../city/offers'
import type { Project } from '../city/projects'
import { link } from '../links'
import { script, type Ask } from '../script'
import { asBanner, campaign, wordEnvelopes } from '../shared/campaign'

const festival = campaign({ folder: '919', title: '919超级淘房节', slogan: '口令红包、优惠券、特价房', days: 1 })
const { withSpecials, coupons, card, head } = festival

/**
 * ofType uses the number sent as a position in this list, so each type must equal its index.
 */
const types: { type: number; name: string; fits: (project: Project) => boolean }[] = [
  { type: 0, name: '全部', fits: () => true },
  { type: 1, name: '住宅', fits: ({ kind }) => kind === '住宅' },
  { type: 2, name: '洋房别墅', fits: ({ kind }) => kind === '洋房' || kind === '别墅' },
  { type: 3, name: '公寓', fits: ({ kind }) => kind === '公寓' },
]
/**
 * No type reads as 0 and lets all pass, while an unknown one such as 7 gives an empty list.
 */
const ofType = (ask: Ask) => withSpecials().filter(types[ask.number('type')]?.fits ?? (() => false))
const project = ({ id, name, thumb }: Project) => ({ url: `/pagesI/919/special_list?hid=${id}`, thumb, hname: name, count: specialsLeft(id).length })

/**
 * Takes the first room that is live now; otherwise show is false and no other field is sent.
 */
function live() {
  const room = city.lives.rows.find(({ state }) => state === 'living')
  return room
    ? { show: true, url: link.live(room.id), id: room.id, thumb: room.thumb, title: room.title, label: `${room.plays}人在看`, button: '进直播间' }
    : { show: false }
}

export default script({
  read: {
    home_base: () => asBanner({ ...head('home'), live: live() }),
    home_enve: () => wordEnvelopes().slice(0, 4),
    home_card: () => coupons.slice(0, 3).map(card),
    special_type: () => types.map(({ type, name }) => ({ type, name })),
    home_special: ask => ofType(ask).slice(0, 6).map(project),
    // Only the share part of the head is wanted here.
    card_list: ask => ({ ...festival.cardsPage(ask), share: head('card', '优惠券').share }),
    // The page is spread after the head, so its list and totals would win over equal names.
    special_list: ask => ({ ...head('special', '特价房'), ...ask.page(ofType(ask), project) }),
    units_list: festival.unitsPage,
    wordenve_list: ask => ({ ...head('wordenve', '口令红包'), ...ask.page(wordEnvelopes(), row => row) }),
  },
  write: festival.claims,
})
