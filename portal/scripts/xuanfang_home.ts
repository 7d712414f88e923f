/*
 * Serves the pages for picking a home online in the selections whose system is 'first'. The
 * board's operations come from roomBoard and are spread in beside index, which lists the projects,
 * and detail, which joins one project's pictures and facts with a preview of its board. Links
 * built here carry the project as hid and the selection as xf_lpid; detail and userSave get both
 * back through selectionOf.
 */
import { city } from '../city'
import { albumPhotos } from '../city/floorplans'
import { saleStates } from '../city/projects'
import { openBuildings } from '../city/selections'
import { keepLead } from '../shared/lead'
import { share } from '../links'
import { photo } from '../photo'
import { albumList, media, sitePlan } from '../shared/projectPictures'
import { buildingTabs, roomBoard, roomRows, selectionOf, unitTabs } from '../shared/roomBoard'
import { done, script, type Ask } from '../script'

const HOME = '/pagesA/index/xuanfang_home'
const BOARD = '/pagesA/index/xuanfang_room'

/** The floors of the board that the project's page shows. */
const PREVIEW = 6

/** The top of the board's first building. */
function preview(projectId: number, board: string) {
  // Without an open building first is undefined, and the unit tabs and room rows are sent as empty
  // lists.
  const buildings = openBuildings(projectId)
  const [first] = buildings
  return {
    xuanfang_loudong: buildingTabs(buildings),
    xuanfang_danyuan: first ? unitTabs(first, PREVIEW) : [],
    xuanfang_roomlist: first ? roomRows(first).slice(0, PREVIEW) : [],
    xuanfang_url: board,
    xuanfang_tit: '在线选房',
    xuanfang_more: '全部房源',
    xuanfang_btn: '查看全部房源',
  }
}

function detail(ask: Ask) {
  const { selection, project } = selectionOf(ask)
  const { id, name, price, saleState, tags, phone, thumb } = project
  // The same query serves the board link and the share link, so both lead to this selection.
  const query = `hid=${id}&xf_lpid=${selection.id}`
  return {
    photo_list: media(project),
    albums_list: albumList(project),
    info: {
      hname: name,
      albumTotal: albumPhotos(id).length,
      saleState,
      saleText: saleStates[saleState],
      tags,
      price: { value: price || '', danwei: '元/㎡' },
      calculator: '/pagesI/fdjsq/index',
      ...preview(id, `${BOARD}?${query}`),
      ...sitePlan(project),
      loudong_url: `/pagesB/index/house_loudong?hid=${id}&hname=${encodeURIComponent(name)}`,
      phone,
      phonebtn: '选房服务电话',
      homeback: { url: HOME, type: 'redirect' },
      share: share(`/pagesA/index/xuanfang_house?${query}`, `${name}在线选房`, `${project.address}，房源实时更新`, thumb),
    },
  }
}

export default script({
  read: {
    ...roomBoard(BOARD, { homeback: true, homebackurl: HOME }),
    index: ask => {
      // No types means no filter; otherwise a project stays only if its kind is among them.
      const types = ask.list('types')
      const open = city.selections.where(({ system }) => system === 'first').map(({ id, projectId }) => ({ id, project: city.projects.must(projectId) }))
      return {
        title: '智能选房系统',
        banner: photo('facade', '118-3', { w: 750, h: 420 }),
        house: open.filter(({ project }) => !types.length || types.includes(project.kind)).map(({ id, project }) => ({
          url: `/pagesA/index/xuanfang_house?hid=${project.id}&xf_lpid=${id}`,
          name: project.name,
          address: project.address,
        })),
        share: share(HOME, '开盘不用排队，在家就能选房', '每一间的状态都看得见'),
      }
    },
    detail,
  },
  write: {
    userSave: ask => {
      // The lead is filed under the id of the project, not that of the selection.
      keepLead(ask, { about: 'xuanfang', objectId: selectionOf(ask).project.id, phone: ask.text('phone') })
      return done('预约成功，置业顾问会尽快与您联系')
    },
  },
})
