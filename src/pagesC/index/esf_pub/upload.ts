import type { UploadReply } from '@/common/upload'
import { localFile } from '@/platform/localFile'
import { connection } from '@/platform/network'
import type { useMedia } from './media'

/** The server of the pictures may not let the client read them again. */
const canBeRead = (picture: string) => localFile(picture).then(() => true, () => !connection.isUp())

/**
 * Sends what has been picked on the phone, all at once: the floor plan, unless one of the estate's is linked, the panorama
 * and the photos. Gives what the listing has to name, nothing when there was nothing to send, and a text when it can't be saved.
 */
export async function uploadMedia({ photos, plan, panorama, stored }: ReturnType<typeof useMedia>, { id, vrUrl, unitsId }: { id: number; vrUrl: string; unitsId: number }) {
  await Promise.all([...photos.map(({ pictures }) => pictures.ready()), plan.ready(), panorama.ready()])
  const arrived: unknown[] = []
  const send = (files: string[], fields: (file: string) => object, type: string, keep: (id: unknown) => void = () => {}) =>
    uploadPictures(files, {
      url: '/esf.php',
      fields: file => ({ act: 'uploadImg', ...fields(file) }),
      take(reply: UploadReply) {
        if (reply.type !== type || !(Number(reply.id) > 0) || (type === 'img' && !reply.url)) return
        keep(reply.id)
        return reply.id
      },
    })
  const count = (one: unknown) => void arrived.push(one)

  const plans = unitsId ? [] : plan.fresh
  // The link travels only with the cover.
  const covers = vrUrl && (panorama.fresh.length || vrUrl !== stored.url) ? panorama.list : []
  const fresh = photos.flatMap(({ pictures }) => pictures.fresh)
  const groupOf = (file: string) => photos.find(({ pictures }) => pictures.list.includes(file))!

  const sent = await Promise.all([
    send(plans, () => ({ id, type: 0, imgtype: 4 }), 'units', count),
    send(covers, () => ({ id, type: 0, imgtype: 'vr', url: vrUrl }), 'newvr'),
    send(fresh, file => ({ type: 0, imgtype: groupOf(file).imgtype, ifface: groupOf(file).face(file) }), 'img', count),
  ]).catch(() => undefined)
  if (!sent) return covers[0] && !panorama.fresh.length && !(await canBeRead(covers[0])) ? '请重新选择VR封面图' : systemError
  const [, [newPanorama], storedPhotos] = sent
  if (covers.length && !newPanorama) return 'VR缩略图上传失败,请稍后重试'
  if (fresh.length && !storedPhotos.length) return '图片上传失败,请稍后重试'
  return plans.length + covers.length + fresh.length ? { imgids: arrived.join(','), vrid: newPanorama ?? stored.id } : {}
}
