/*
 * Checks an uploaded picture and its album, then stores it for the project.
 */
import { city } from '../../city'
import { albums } from '../../city/floorplans'
import { done, refused, type Ask } from '../../script'
import { addOnce } from '../../shared/sentBefore'
import { projectOf } from './facts'

/** Keeps a photo that a user adds to a project's album. */
export function uploadAlbumImg(ask: Ask) {
  const project = projectOf(ask)
  const key = ask.text('cate')
  // A missing file is refused here too, since undefined counts as false.
  if (!ask.file?.type.startsWith('image/')) return refused('请上传图片')
  if (!albums.some(album => album.key === key)) return refused('没有这个相册分类')
  // Both checks come first, so a refused upload adds no row.
  const photo = addOnce(ask, city.userPhotos, {
    projectId: project.id,
    key,
    url: ask.file.url,
    text: ask.text('content'),
    userId: ask.number('uid'),
    time: Date.now(),
  })
  return done('上传成功', { id: photo.id })
}
