/*
 * Serves the page of floor plans in 3D; `list` pages the items from `planItems` unchanged.
 */
import { script } from '../script'
import { head, planItems } from '../shared/showcase'

export default script({
  read: {
    base: () => ({ ...head('3D看户型', '/pagesH/index/units_vr_index'), topimgs: [{ img: '/static/img/units_vr.jpg', text: '点开就能转着看' }] }),
    list: ask => ask.page(planItems(ask), item => item),
  },
})
