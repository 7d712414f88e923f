/** What the portal tells of new projects, each on a page of its own. */
const services = [
  { name: '真实房价', url: '/pagesH/index/house_deal_index' },
  { name: '查公摊', url: '/pagesH/index/house_pool_index' },
  { name: '航拍看房', url: '/pagesH/index/house_vr_index' },
  { name: '3D看户型', url: '/pagesH/index/units_vr_index' },
  { name: '3D楼栋', url: '/pagesH/index/house_3dld' },
  { name: '活动优惠', url: '/pagesH/index/house_act_list' },
]

/** The ways from one of these pages to the others. */
export const otherServices = (own: string) => services.filter(({ url }) => url !== own).map(service => ({ ...service, imgs: [] }))
