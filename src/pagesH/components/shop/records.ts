import { menuItem, shopItem } from '@/components/rows/records'

/** A shop in the lists, with what a square metre costs. */
export const listedShop = { ...shopItem, mprice: '', haveVr: false, haveHp: false }

export const baseReply = {
  topMenu: [menuItem],
  districtItem: [filterOption],
  priceItem: [filterOption],
  areaItem: [filterOption],
  htypeItem: [filterOption],
  operateItem: [filterOption],
  hfeatureItem: [filterOption],
  orderItem: [filterOption],
  share: shareData,
}
