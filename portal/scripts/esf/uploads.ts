/*
 * Stores uploaded pictures and films and answers with the id that the form sends later. Rows start
 * with homeId 0, as there is no home to tie them to yet.
 */
import { homeFilms, homePhotos, panoramas } from '../../city/homeForms'
import { photo } from '../../photo'
import { done, refused, type Ask } from '../../script'

/** Pictures come before the form that they belong to. */
export function uploadImg(ask: Ask) {
  // With no file at all the test is undefined, so that is refused here too.
  if (!ask.file?.type.startsWith('image/')) return refused('只支持上传图片')
  const { url } = ask.file
  if (ask.text('imgtype') === 'vr') {
    const { id } = panoramas.add({ homeId: 0, link: ask.text('url'), url })
    return done('上传成功', { type: 'newvr', id, url })
  }
  const kind = ask.number('imgtype', 1)
  const { id } = homePhotos.add({ homeId: 0, kind, cover: ask.number('ifface') === 1, url })
  return done('上传成功', { type: kind === 4 ? 'units' : 'img', id, url })
}

export function uploadVideo(ask: Ask) {
  if (!ask.file) return refused('没有收到视频')
  const slot = ask.number('vtype', 1)
  const film = homeFilms.add({ homeId: 0, userId: ask.member.id, slot, key: ask.text('event_key'), url: ask.file.url, thumb: '' })
  // The picture is made from the film's id, which exists only once the row is added; hence the
  // empty thumb above.
  film.thumb = photo('clip', film.id, { w: 640, h: 400 })
  return done('视频上传成功', { id: film.id, thumb: film.thumb, url: film.url })
}
