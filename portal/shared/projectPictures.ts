/*
 * Gathers what a project's pages show in pictures: a mixed strip of live show, panoramas, video
 * and album photos, the album's categories, and the site plan with its labels. Nothing is kept
 * between calls; the functions read the city's tables and the album photos anew. Album items link
 * to the same page by `photoLink`, which needs the project's name as well as its id.
 */
import { city } from '../city'
import { albumPhotos, albums } from '../city/floorplans'
import { isBare, type Project } from '../city/projects'
import { link } from '../links'
import { photo } from '../photo'
import type { PictureKind } from '../pictures'

/** The site plan as the project's page shows it, smaller than it was drawn. */
const plan = { width: 880, height: 660, scale: 0.55 }

const photoLink = ({ id, name }: Project, cate: string) => `/pagesB/index/house_album_detail?hid=${id}&hname=${encodeURIComponent(name)}&cate=${cate}`
const picture = (kind: PictureKind, { id }: Project) => photo(kind, id, { w: 750, h: 500 })

/** What there is to see of a project, the moving pictures first. */
export function media(project: Project) {
  const { id, has } = project
  // A bare project gets its thumb as the single item, before anything is looked up.
  if (isBare(project)) return [{ type: 'album', img: project.thumb, url: photoLink(project, 'virtual'), login: 0 }]
  const live = city.lives.rows.find(live => live.projectId === id && live.state === 'living')
  const video = city.videos.rows.find(video => video.projectId === id)
  // A part that the project lacks leaves undefined or false here, which the filter at the end
  // drops. The order of this array is the order of the result.
  return [
    live && { type: 'live', id: live.id, img: live.thumb, title: live.title, url: link.live(live.id), login: 0 },
    has.aerial && { type: 'hp', img: picture('aerial', project), url: `/pagesH/index/house_vr_index?cate=hp&hid=${id}`, login: 0 },
    has.vr && { type: 'vr', img: picture('sample', project), url: `/pagesH/index/house_vr_index?cate=vr&hid=${id}`, login: 1 },
    video && { type: 'video', img: video.thumb, url: link.video(video.id), login: 0 },
    ...albumPhotos(id, 'virtual').slice(0, 4).map(({ url }) => ({ type: 'album', img: url, url: photoLink(project, 'virtual'), login: 0 })),
  ].filter(item => typeof item === 'object')
}

/** The categories of a project's album that have photos. */
export const albumList = ({ id }: Project) => albums.flatMap(({ key, name }) => {
  const photos = albumPhotos(id, key)
  // An empty list makes `flatMap` leave the category out, so the first photo can serve as cover.
  return photos[0] ? { key, name, photo: photos[0].url, photoCount: photos.length } : []
})

/** The site plan with a label at each building. */
export function sitePlan({ id }: Project) {
  // Labels are scaled from the drawing and then shifted left by 26 and up by 50: a building at
  // 400, 300 gets 220 - 26 = 194 and 165 - 50 = 115.
  const points = city.buildings.where(({ projectId }) => projectId === id).map(({ number, x, y, saleState }) => ({
    ld_num: number,
    pos_x: Math.round(x * plan.scale) - 26,
    pos_y: Math.round(y * plan.scale) - 50,
    saleState,
  }))
  // The minima are those of the shifted labels, so they can be negative: x 20 gives 11 - 26 = -15.
  return {
    loud_img: photo('siteplan', id, { w: plan.width, h: plan.height }),
    loud_img_width: plan.width,
    loud_img_height: plan.height,
    minleft: Math.min(...points.map(({ pos_x }) => pos_x)),
    mintop: Math.min(...points.map(({ pos_y }) => pos_y)),
    loudong_point: points,
  }
}
