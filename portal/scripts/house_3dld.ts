/*
 * Shows the projects that have 3D buildings, with a page head from the shared showcase code.
 */
import { script } from '../script'
import { buildingItem, head, matching } from '../shared/showcase'

export default script({
  read: {
    base: () => {
      // This page reads morelist in small letters.
      const { moreList, ...rest } = head('3D楼栋', '/pagesH/index/house_3dld')
      return { ...rest, morelist: moreList, numfixname: '3D楼栋', topimgs: ['/static/img/3dld.jpg'] }
    },
    list: ask => ask.page(matching(ask, ({ has }) => has.buildings3d), buildingItem),
  },
})
