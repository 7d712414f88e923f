import { city } from '../city'
import { albumPhotos, albums } from '../city/floorplans'
import { saleStates, type Project } from '../city/projects'
import { openBuildings } from '../city/selections'
import { keepLead } from '../shared/lead'
import { link, share } from '../links'
import { photo } from '../photo'
import { buildingTabs, roomBoard, roomRows, selectionOf, unitTabs } from '../shared/roomBoard'
import { done, script, type Ask } from '../script'

const HOME = '/pagesA/index/xuanfang_home'
const BOARD = '/pagesA/index/xuanfang_room'

/** The site plan as the project's page shows it, smaller than it was drawn. */
const plan = { width: 880, height: 660, scale: 0.55 }
/** The floors of the board that the project's page shows. */
const PREVIEW = 6

const photoLink = ({ id, name }: Project, cate: string) => `/pagesB/index/house_album_detail?hid=${id}&hname=${encodeURIComponent(name)}&cate=${cate}`
const picture = (kind: string, { id }: Project) => photo(kind, id, { w: 750, h: 500 })

/** What there is to see of a project, the moving pictures first. */
function media(project: Project) {
  const { id, has } = project
  const live = city.lives.rows.find(live => live.projectId === id && live.state === 'living')
  const video = city.videos.rows.find(video => video.projectId === id)
  return [
    live && { type: 'live', img: live.thumb, url: link.live(live.id), login: 0 },
    has.aerial && { type: 'hp', img: picture('aerial', project), url: `/pagesH/index/house_vr_index?cate=hp&hid=${id}`, login: 0 },
    has.vr && { type: 'vr', img: picture('sample', project), url: `/pagesH/index/house_vr_index?cate=vr&hid=${id}`, login: 1 },
    video && { type: 'video', img: video.thumb, url: link.video(video.id), login: 0 },
    ...albumPhotos(id, 'virtual').slice(0, 4).map(({ url }) => ({ type: 'album', img: url, url: photoLink(project, 'virtual'), login: 0 })),
  ].filter(item => typeof item === 'object')
}

function buildingsOf(project: Project) {
  const points = city.buildings.where(({ projectId }) => projectId === project.id).map(({ number, x, y, saleState }) => ({
    ld_num: number,
    pos_x: Math.round(x * plan.scale) - 26,
    pos_y: Math.round(y * plan.scale) - 50,
    saleState,
  }))
  return {
    loud_img: photo('siteplan', project.id, { w: plan.width, h: plan.height }),
    loud_img_width: plan.width,
    loud_img_height: plan.height,
    minleft: Math.min(...points.map(({ pos_x }) => pos_x)),
    mintop: Math.min(...points.map(({ pos_y }) => pos_y)),
    loudong_point: points,
    loudong_url: `/pagesB/index/house_loudong?hid=${project.id}&hname=${encodeURIComponent(project.name)}`,
  }
}

/** The top of the board's first building. */
function preview(projectId: number, board: string) {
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
  const query = `hid=${id}&xf_lpid=${selection.id}`
  return {
    photo_list: media(project),
    albums_list: albums.map(({ key, name }) => {
      const photos = albumPhotos(id, key)
      return { key, name, photo: photos[0]?.url ?? '', photoCount: photos.length }
    }),
    info: {
      hname: name,
      albumTotal: albumPhotos(id).length,
      saleState,
      saleText: saleStates[saleState],
      tags,
      price: { value: price || '', danwei: '元/㎡' },
      calculator: '/pagesI/fdjsq/index',
      ...preview(id, `${BOARD}?${query}`),
      ...buildingsOf(project),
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
    index: (ask) => {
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
    userSave: (ask) => {
      keepLead(ask, { about: 'xuanfang', objectId: selectionOf(ask).project.id, phone: ask.text('phone') })
      return done('预约成功，置业顾问会尽快与您联系')
    },
  },
})
