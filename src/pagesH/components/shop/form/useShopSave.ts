/*
 * Checks the filled-in form, uploads its new media, sends one request that publishes or changes
 * the shop, and then leaves the page. The upload has to come before that request, because what it
 * returns is spread into the request's fields. A step that fails returns early, so nothing after
 * it runs.
 */
import { isPanoramaLink, uploadMedia } from '@/components/publish/media'
import { showModal } from '@/platform/dialog'
import { appEvents } from '@/frame/events'
import { shopFields, wrongShop } from './fields'
import { formKinds } from './kinds'
import type { openShopForm } from './useShopForm'

/** Publishes the shop, or changes it. */
export function useShopSave({ kind, id, editing, base, record, photos, panorama, video, platesAt }: ReturnType<typeof openShopForm>) {
  const goBack = useReturn(() => appEvents.emit('shop_update', { refresh: true, id }))
  const { photo, media } = formKinds[kind]

  /** A panorama has a link and a cover, or neither. */
  function halfPanorama() {
    const [cover] = panorama.cover.list
    if (record.vrUrl && !cover) return editing ? '如需删除VR信息清除链接即可' : '请上传VR封面图'
    return cover && !record.vrUrl ? (editing ? '如需删除VR信息请删除封面图' : '请填写VR链接地址') : ''
  }

  function wrong() {
    // The first message wins: field rules, then photos and link, then the panorama; an empty
    // string lets the shop pass. Half a panorama stops a new shop of any kind, but an edited one
    // only if it is `cz`.
    return (
      wrongShop(kind, record) ||
      firstWrong({ 请至少上传一张房源图片: photos.pictures.list.length, 请输入正确的VR链接地址: !record.vrUrl || isPanoramaLink(record.vrUrl) }) ||
      (!editing || kind === 'cz' ? halfPanorama() : '')
    )
  }

  return useSubmit(async () => {
    const text = wrong()
    if (text) return showAlert(text)
    // Of a shop that is edited the rest can be saved all the same.
    const half = halfPanorama()
    if (half) await showModal({ title: '提示', content: half, showCancel: false })
    // `distIndex` and `plateIndex` are places in the lists, not the portal's values; a place of -1
    // finds no entry and is sent as 0.
    const { hid, distIndex, plateIndex, vrUrl } = record
    const uploaded = await uploadMedia({ url: '/shop.php', id, types: { photo, panorama: media }, photos: [photos], panorama, vrUrl })
    if (typeof uploaded === 'string') return showToastNone(uploaded)
    const reply = await ask(
      '/shop.php',
      {
        act: editing ? `${kind}_edit` : `${kind}_pub`,
        id,
        hid,
        district: base.value.districtList[distIndex]?.value ?? 0,
        plate: platesAt(distIndex)[plateIndex]?.value ?? 0,
        ...shopFields(kind, record, base.value),
        vid1: video.film.id,
        facestr: photos.facestr,
        ...uploaded,
      },
      outcome,
    )
    if (!tellOutcome(reply, { success: editing ? '修改成功' : '发布成功', failed: systemError, ms: { success: 3000, refusal: 5000, failed: 5000 } })) return
    goBack(5000)
    return true
  }, { busy: '正在保存...', mask: true, once: true })
}
