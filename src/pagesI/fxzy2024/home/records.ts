/*
 * Describes the blank reply of a campaign's home page, built from shapes shared with other
 * campaigns. Each list holds one sample row that shows the fields of its entries.
 */
import { campaignHouse, campaignSale, festivalReply, vrItem } from '@/pagesI/components/campaign/records'

const salecard = { id: '', title: '', desc: '' }

/** A project with figures of some of its homes: deals, or shared areas. */
const figures = { url: '', thumb: '', hname: '', btn: '' }
export const dealt = { ...figures, pricetext: '', list: [{ url: '', area: '', price: '', btn: '', deal_time: '' }] }
export const pooled = { ...figures, ldcount: '', list: [{ url: '', area: '', pool: '', btn: '', fanghao: '' }] }

/**
 * Fields named after a spread replace those of the same name in it, here and in `homeReply`.
 */
export const recommended = { ...campaignHouse, id: '', salecard: [salecard], specialtext: '', specialurl: '' }

export const homeReply = {
  ...festivalReply,
  news: [{ url: '', thumb: '', title: '' }],
  newsmore: '',
  todayrecomend: [recommended],
  vrlist: [vrItem],
  housedeal: [dealt],
  housedealurl: '',
  housepool: [pooled],
  housepoolurl: '',
  usedhouse: [campaignSale],
}
