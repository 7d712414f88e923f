/*
 * Gives the shapes of two replies for a campaign's home: the page with its blocks, on top of the
 * head that campaigns share, and the sales.
 */
import { campaignHead } from '@/pagesI/components/campaign/records'
import { bookableSale, festivalHouse, groupBuyItem } from '@/pagesI/components/double11/records'

const prize = { url: '', thumb: '', name: '', hname: '' }

export const homeReply = {
  data: {
    ...campaignHead,
    goodtit: '今日好房',
    goodhouse: [festivalHouse],
    /** Without a `url` an entry leads to a block of the page, by the name `mao`. */
    menuList: [{ name: '', img: '', url: '', mao: '' }],
    calendar: [''],
    jizi: { name: '', thumb: '', url: '', house: { hid: 0, hname: '', distText: '', areaText: '', price: '' } },
    tuangou: [groupBuyItem],
    prize: [prize],
    prizemore: '',
    live: { show: false, url: '', thumb: '', title: '', desc: '', button: '', codename: '', codeurl: '', codebtn: '' },
  },
}

/**
 * `list` is nested one level deeper than `tab`: a list of lists of sales.
 */
export const salesReply = { data: { tab: [{ name: '' }], list: [[bookableSale]] } }
