/** The three kinds of shops: for rent, for sale, and running ones to take over. `ptype` is their number in most of the portal's scripts. */
export const shopKinds = {
  cz: { ptype: 1, title: '商铺出租', price: '租金' },
  cs: { ptype: 0, title: '商铺出售', price: '总价' },
  zr: { ptype: 2, title: '商铺转让', price: '租金' },
}
export type ShopKind = keyof typeof shopKinds
