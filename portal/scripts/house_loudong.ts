/*
 * Draws a project's site plan with its buildings. base gives the picture, its size, the sale
 * filters and the entries to other views; loudong gives the buildings to place on it, each with
 * its floor plans. The filter's val from base comes back as sale in loudong.
 */
import { city } from '../city'
import { liftsOf, planStates, unitPrice } from '../city/floorplans'
import { isBare, saleStates } from '../city/projects'
import { day } from '../city/time'
import { link, share } from '../links'
import { photo } from '../photo'
import { script } from '../script'
import { projectFooter } from '../shared/projectFooter'
import { chatAbout } from '../rows'
import { page, projectOf } from './house/facts'
import { aiReview, letterOf } from './house_units/plans'

/** The site plan as large as it was drawn. */
const plan = { loud_img_width: 1600, loud_img_height: 1200 }

/**
 * plan holds the size for both the photo request and the page, so the drawing and the size
 * reported for it cannot drift apart.
 */
export default script({
  read: {
    base: ask => {
      const project = projectOf(ask)
      // Spreading false adds nothing, so a bare project has neither user_price_entry nor
      // right_entry. Views that the project lacks give false and are filtered out before the
      // common fields are added. Object.entries turns the sale states into text, which is why
      // loudong reads sale back as a number.
      return {
        ...projectFooter(project, ask.number('uid')),
        salelabels: [{ name: '全部', val: '', checked: true }, ...Object.entries(saleStates).map(([val, name]) => ({ name, val, checked: false }))],
        loud_img: photo('siteplan', project.id, { w: plan.loud_img_width, h: plan.loud_img_height }),
        ...plan,
        ...!isBare(project) && {
          user_price_entry: { left: '成交价', right: '查看', url: `/pagesH/index/house_deal_list?hid=${project.id}` },
          right_entry: [
            project.has.vr && { icon: '/static/img/vr_ico.png', text: 'VR看房', url: `/pagesH/index/house_vr_index?cate=vr&hid=${project.id}` },
            project.has.aerial && { icon: '/static/img/hp_ico.png', text: '航拍', url: `/pagesH/index/house_vr_index?cate=hp&hid=${project.id}` },
            project.has.buildings3d && { icon: '/static/img/3dld_ico.png', text: '3D楼栋', url: link.tour(project.id, '3dld') },
          ].filter(entry => entry !== false).map(entry => ({ ...entry, open_type: 'navigate', app2wx: 0 })),
        },
        share: share(page('house_loudong', project), `${project.name}楼栋分布`, '每栋楼的位置、层数和户型', project.thumb),
      }
    },
    loudong: ask => {
      const project = projectOf(ask)
      // An empty val, as 全部 sends it, must read as 0 here, which lets every state through.
      const sale = ask.number('sale')
      // The label is moved 56 left and 92 up: a building at 500, 300 gets its label at 444, 208.
      // Only building 3 is called 楼王, and not in a bare project. Inside units_list, plan is a
      // floor plan and hides the site plan's size. Where chatAbout gives nothing, the button's
      // text is empty as well.
      return city.buildings.where(({ projectId, saleState }) => projectId === project.id && (!sale || saleState === sale)).map(building => ({
        // The label stands above the roof.
        pos_x: building.x - 56,
        pos_y: building.y - 92,
        ld_num: building.number,
        salestate: building.saleState,
        saletext: saleStates[building.saleState],
        build_type_name: project.kind === '别墅' ? '联排' : project.kind === '洋房' ? '小高层' : '高层',
        spe_tag: building.number === 3 && !isBare(project) ? '楼王' : '',
        open_date: day(building.opened),
        init_date: day(building.delivered),
        unions: `${building.units}个单元`,
        floors: `${building.floors}层`,
        ladder: liftsOf(building),
        units_list: city.floorplans.some(building.floorplans).map(plan => ({
          id: plan.id,
          thumb: plan.small,
          salestate: plan.saleState,
          saletext: planStates[plan.saleState],
          unitstext: plan.layout,
          price: unitPrice(plan),
          units_area: plan.area,
          title: letterOf(plan),
          chatbtn: chatAbout(project) ? '询底价' : '',
          chaturl: chatAbout(project),
          aipingce: aiReview(plan),
        })),
      }))
    },
  },
})
