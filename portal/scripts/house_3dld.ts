import { photo } from '../photo'
import { script } from '../script'
import { buildingItem, head, matching } from '../shared/showcase'

export default script({
  read: {
    base: () => {
      const { moreList, ...rest } = head('3D楼栋', '/pagesH/index/house_3dld')
      return { ...rest, morelist: moreList, numfixname: '3D楼栋', topimgs: [photo('banner', 22, { w: 750, h: 360, text: '3D楼栋 朝向楼距一目了然' })] }
    },
    list: ask => ask.page(matching(ask, ({ has }) => has.buildings3d), buildingItem),
  },
})
