/*
 * Serves a project's photo album in two steps: album_cate names the albums with their sizes, and
 * album_list returns the photos of the one whose key comes back as cate.
 */
import { city } from '../city'
import { albumPhotos, albums } from '../city/floorplans'
import { consultantsOf } from '../city/people'
import { DAY, day } from '../city/time'
import { share } from '../links'
import { consultantItem } from '../rows'
import { script, type Ask } from '../script'
import { footButtons } from '../shared/projectFooter'
import { projectOf } from './house/facts'

function album_cate(ask: Ask) {
  const project = projectOf(ask)
  // Albums without photos are left out.
  return {
    house: { hid: project.id, hname: project.name, phone: project.phone },
    data: albums.map(({ key, name }) => ({ key, name, photoCount: albumPhotos(project.id, key).length })).filter(({ photoCount }) => photoCount > 0),
    consult: consultantsOf(project.id).map(consultantItem),
    ...footButtons(project),
    share: share(`/pagesB/index/house_album_detail?hid=${project.id}&hname=${project.name}&cate=`, `${project.name}楼盘相册`, `${albumPhotos(project.id).length}张实景、效果和户型图`, project.thumb),
  }
}

function album_list(ask: Ask) {
  const project = projectOf(ask)
  // A user's photo keeps its own time. Others are dated back nine days per index from the opening,
  // or from today if that is still to come, so none lies in the future: index 2 is 18 days
  // earlier.
  return albumPhotos(project.id, ask.text('cate')).map(({ id, title, url }, index) => ({
    big: url,
    desc: title,
    datetext: day(city.userPhotos.get(id)?.time ?? Math.min(project.opened, Date.now()) - index * 9 * DAY),
  }))
}

export default script({ read: { album_cate, album_list } })
