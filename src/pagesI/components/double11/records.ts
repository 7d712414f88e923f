import { campaignHouse } from '@/pagesI/components/campaign/records'
import { esfItem } from '@/components/rows/records'

/** A project with its phone, and the words of a button that signs up for it. */
export const festivalHouse = { ...campaignHouse, button: '' }

/** A home for sale with its agent; a viewing can be booked. */
export const bookableSale = { ...esfItem, id: 0, distText: '', homeurl: '', headimg: '', nickname: '', chatbtn: '', chaturl: '', phone: '' }

export const groupBuyItem = { url: '', thumb: '', hname: '', title: '', end_time: '', btn: '' }
