// Another function of this name, which needs no import line, puts a blank into the time.
import { getNowStr } from '@/common/page/getNowStr'
import type { Pictures } from '@/composables/usePictures'
import { settings } from '@/settings'

/** Adds pictures to a project's album, each by a request of its own, and tells whether all have arrived. Those that have leave the form. */
export async function uploadToAlbum(pictures: Pictures, form: Record<string, string | number>) {
  // The server groups the pictures of one submission by this key.
  const fields = { act: 'uploadAlbumImg', uid: loginUid(), ...form, eventkey: getNowStr() + getRandStr(10) }
  const files = [...pictures.list]
  const isStored = (reply: Record<string, unknown>) => reply.status === 'success' && Number(reply.id) > 0
  const stored = await Promise.all(files.map(file => uploadService.uploadImg(`${settings.serverUrl}/house.php`, file, fields, isStored).catch(() => undefined)))
  pictures.list = pictures.list.filter(file => !stored[files.indexOf(file)])

  const count = stored.filter(Boolean).length
  if (count === files.length) showToastSuccess('上传成功')
  else if (count) showToastNone(`${count}张已上传，其余${files.length - count}张请重试`, 2500)
  else showToastNone(stored.includes(undefined) ? systemError : '信息提交失败,请稍后重试')
  return count === files.length
}
