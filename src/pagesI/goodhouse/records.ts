import { campaignCard } from '@/pagesI/components/campaign/records'

/** A coupon says what it is worth in figures (`cardtype` 1), in words (2) or not at all; what the user has is `checked`. */
export const coupon = { ...campaignCard, cardtype: 0, typename: '', btn: '', checked: false }

/** The same as other campaigns have it. */
export const cardOf = ({ cardtype, typename, ...card }: typeof coupon) => ({
  ...card,
  prefix: cardtype === 1 ? card.prefix : '',
  mtext: cardtype === 1 || cardtype === 2 ? card.mtext : '',
  lastfix: cardtype === 1 ? card.lastfix : '',
  title: typename,
  time_desc: '',
  getcount: '',
})
