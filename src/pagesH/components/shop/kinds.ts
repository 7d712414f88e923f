/**
 * The three kinds of shops: for rent, for sale, and running ones to take over. `open` is what a shop without a price reads in the
 * list of its kind, `openBeside` beside another one.
 */
export const shopKinds = {
  cz: { title: '商铺出租', price: '租金', unit: '元/月', perMetre: '元/㎡/天', open: '面议', openBeside: '租金：面议' },
  cs: { title: '商铺出售', price: '总价', unit: '万', perMetre: '元/㎡', open: '面议', openBeside: '价格：面议' },
  zr: { title: '商铺转让', price: '租金', unit: '元/月', perMetre: '', open: '租金面议', openBeside: '租金：面议' },
}
export type ShopKind = keyof typeof shopKinds
/** One kind, or two of them. */
export type SomeKinds = ShopKind | `${ShopKind} ${ShopKind}`
