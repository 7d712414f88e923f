/*
 * Sets up a new year campaign from the shared campaign parts, whose pages and claims it passes on.
 * Only the home page is extended, by a red envelope made from the first word envelope.
 */
import { FAMOUS_PROJECT } from '../city/projects'
import { photo } from '../photo'
import { script } from '../script'
import { asBanner, campaign, wordEnvelopes } from '../shared/campaign'

const festival = campaign({ folder: 'newyear2022', title: '2022新年置业', slogan: '新年新家，红包先到', days: -3 })

/** One of the red envelopes is opened from the home. */
function enveword() {
  // Without any envelope both texts are empty, and the title is just 口令红包.
  const { url = '', hname = '' } = wordEnvelopes()[0] ?? {}
  return {
    show: true,
    url,
    title: `${hname}口令红包`,
    desc: '说对口令就能领',
    thumb: photo('facade', FAMOUS_PROJECT, { w: 480, h: 240 }),
    butimg: photo('popup', 1, { w: 200, h: 200, text: '抢红包' }),
  }
}

export default script({
  read: {
    home: () => asBanner({ ...festival.homePage(), enveword: enveword() }),
    special: festival.tilesPage,
    special_house: festival.special_house,
    special_list: festival.unitsPage,
    card_list: festival.cardsPage,
  },
  write: festival.claims,
})
