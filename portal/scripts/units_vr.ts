import { photo } from '../photo'
import { script } from '../script'
import { head, planItems } from '../shared/showcase'

export default script({
  read: {
    base: () => ({ ...head('3D看户型', '/pagesH/index/units_vr_index'), topimgs: [{ img: photo('banner', 21, { w: 750, h: 360, text: '3D看户型 走进每个房间' }), text: '点开就能转着看' }] }),
    list: ask => ask.page(planItems(ask), item => item),
  },
})
