/** What the descriptions of a home for sale are about, with the counted length that each may have. */
export const descriptionKinds = {
  hxmd: { name: '核心卖点', most: 300 },
  yzxt: { name: '业主心态', most: 150 },
  xqpt: { name: '小区配套', most: 300 },
  fwjs: { name: '服务介绍', most: 600 },
}
