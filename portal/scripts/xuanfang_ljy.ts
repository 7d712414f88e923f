/*
 * Serves the pages for picking a home online in the selections whose system is 'second'. The
 * board's operations come from roomBoard; index adds the list of projects with the first three
 * site plans, and loudong shows one such plan at full size.
 */
import { city } from '../city'
import { share } from '../links'
import { photo } from '../photo'
import { roomBoard, selectionOf } from '../shared/roomBoard'
import { script } from '../script'

const HOME = '/pagesA/index/ljyxf_home'
const BOARD = '/pagesA/index/ljyxf_room'
const homeback = { url: HOME, type: 'redirect' }

const ABOUT = '房源实时更新，在线看清每一间'

export default script({
  read: {
    ...roomBoard(BOARD, { homeback }),
    index: () => {
      // Project and query are paired once, so the board links and the plan links below name the
      // same selection.
      const open = city.selections
        .where(({ system }) => system === 'second')
        .map(({ id, projectId }) => ({ query: `hid=${projectId}&xf_lpid=${id}`, project: city.projects.must(projectId) }))
      // Numbering in vl_id starts at 1 in list order, while desc is left empty at index 3, 7, 11
      // and so on.
      return {
        title: '品质楼盘在线选房',
        banner: photo('facade', '72-3', { w: 750, h: 420 }),
        house: open.map(({ query, project }, index) => ({
          url: `${BOARD}?${query}&vl_id=${index + 1}`,
          name: project.name,
          desc: index % 4 === 3 ? '' : project.address,
        })),
        imgs: open
          .slice(0, 3)
          .map(({ query, project }) => ({
            url: `/pagesA/index/ljyxf_loudong?${query}`,
            name: `${project.name}楼栋分布`,
            img: photo('siteplan', project.id, { w: 750, h: 420 }),
          })),
        share: share(HOME, '线上选房，公开透明', ABOUT),
      }
    },
    loudong: ask => {
      const { project } = selectionOf(ask)
      return {
        title: `${project.name}楼栋分布`,
        loudong_img: photo('siteplan', project.id),
        loudong_width: 1600,
        loudong_height: 1200,
        homeback,
        share: share('/pagesA/index/ljyxf_loudong', `${project.name}楼栋分布`, ABOUT, project.thumb),
      }
    },
  },
})
