/*
 * Checks the form, uploads the picked media and then sends the listing in one request. The steps
 * run one after another and a failing one ends the submit, so the listing goes out only after its
 * checks have passed and the upload has given its result. The way back to the management page is
 * taken only when `tellOutcome` accepts the reply.
 */
import { uploadMedia } from '@/components/publish/media'
import { appEvents } from '@/frame/events'
import { homeFields, wrongExclusive, wrongHome, wrongPanorama, wrongText } from './check'
import type { openSaleForm } from './useSaleForm'

/** Publishes the listing, or changes it. */
export function useSave(form: ReturnType<typeof openSaleForm>) {
  const { id, editing, sfrom, base, record, media, isAgent } = form
  const toManagement = useReturn(() => appEvents.emit('esf_update', { refresh: true, type: 0 }), 'pagesG/my/esf_manage')

  // Gives the text of the first check that fails, so the order decides what the user reads first;
  // a falsy result lets the submit go on.
  function wrong() {
    const home = wrongHome(record, base.value)
    if (home) return home
    // Trimmed in the record itself, before `wrongText` runs, so that what is checked is also what
    // is read from the record and sent.
    for (const name of ['room_remark', 'title'] as const) record[name] = strTrim(record[name], true)
    return (
      wrongText(record, isAgent.value) ||
      wrongPanorama(record.vrUrl, media.panorama.cover.list[0]) ||
      (media.photos[0].pictures.list.length < 3 && '请至少上传3张房源实景图片') ||
      (record.is_dujia && wrongExclusive(base.value, media))
    )
  }

  const { submit, state } = useSubmit(async () => {
    const text = wrong()
    if (text) return showAlert(text)
    const { title, room_show, room_remark, unitsId, hxmd, yzxt, xqpt, fwjs, is_dujia, vrUrl } = record
    // One of the estate's floor plans takes the place of an own one.
    const uploaded = await uploadMedia({ ...media, url: '/esf.php', id, types: { photo: 0, panorama: 0 }, vrUrl, plan: unitsId ? undefined : media.plan })
    // A text is the reason why the upload failed; otherwise the result is spread last into the
    // request below, where its fields win over earlier ones of the same name.
    if (typeof uploaded === 'string') return showToastNone(uploaded, 4500)
    const [photos] = media.photos
    const [vid1, vid2] = media.films.map(({ film }) => film.id)
    const reply = await ask('/esf.php', {
      act: editing ? 'edit_esf' : 'pub_esf', sfrom, pubver: 1, id, title, ...homeFields(record, base.value),
      room_show, room_remark, unitsid: unitsId, hxmd, yzxt, xqpt, fwjs, vid1, vid2, dujia: is_dujia,
      facestr: photos.facestr,
      ...uploaded,
    }, outcome)
    if (!tellOutcome(reply, { failed: systemError, ms: { success: 2500, refusal: 5000, failed: 5000 } })) return
    toManagement(3000)
    return true
  }, { busy: '保存中,请稍后...', mask: true, once: true })

  return { submit: () => (state.done ? showToastNone('正在提交中,请稍候…', 2000) : submit()), state }
}
