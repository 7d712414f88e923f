import { script } from '../script'
import { asBanner, campaign } from '../shared/campaign'

/** A small one: two projects take part, and no end has been set. */
const festival = campaign({ folder: 'fxzy2023', title: '返乡置业', slogan: '县城也有好房子', days: 0, joins: ({ id }) => id === 126 || id === 145 })

export default script({
  read: {
    home: () => asBanner({ ...festival.homePage(), usergetlist: [], timefix: '', endtime: '' }),
    special: () => asBanner(festival.tilesPage()),
    special_house: festival.special_house,
    special_list: ask => asBanner({ ...festival.unitsPage(ask), timefix: '', endtime: '' }),
    card_list: ask => asBanner(festival.cardsPage(ask)),
  },
  write: festival.claims,
})
