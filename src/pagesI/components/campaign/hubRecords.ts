import { campaignEntry, campaignHead, campaignHouse, campaignNews, campaignSale, vrItem } from './records'

/** A project with the reason why the hub recommends it. */
export const hubHouse = { ...campaignHouse, remark_prefix: '', remark_morebtn: '', remark_content: '' }

/** A chip that narrows the projects; on the home it leads to their list. */
const hubChip = { ...filterOption, url: '' }

export const hubChoices = { house_type: [hubChip], price_type: [hubChip] }

export const hubReply = {
  ...campaignHead,
  ...hubChoices,
  introduction: '',
  newsfocus: [campaignNews],
  newslist: [campaignNews],
  houselist: [hubHouse],
  vrlist: [vrItem],
  usedhouse: [campaignSale],
  usedhouse_more: '',
  footer_entry: [campaignEntry],
}
