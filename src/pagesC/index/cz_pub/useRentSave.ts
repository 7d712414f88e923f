/*
 * Checks a rental form and sends it to `/cz.php`, as a new home or as a change to one. The form's
 * conditions are tested before anything is uploaded. The fresh pictures go up next, because the
 * save request needs the ids they come back with. A save that succeeds starts the way back to the
 * management page.
 */
import { layoutCounts } from '@/components/form/homeLayout'
import { appEvents } from '@/frame/events'
import { layout, type RentForm, type useRentForm } from './useRentForm'

const within = (length: number, least: number, most: number) => length >= least && length <= most

/** What isn't right yet. */
export function wrongRent({ title, hid, hname, address, area, price, deposit, pdesc, hface, floor, total_floor, lift, detail }: RentForm, photos: number) {
  // The order of the entries is the order in which messages win, so "missing" has to stand before
  // "wrong format" for area and price. Floors are compared as numbers: as texts '10' <= '9' would
  // hold. With floor '7' of '6' the test 7 <= 6 fails and its message is shown.
  return firstWrong({
    '标题长度6-50个字,不允许填写电话、QQ、微信、邮箱等联系方式或特殊符号': within(getFormTextLen(title), 6, 50),
    请选择或填写小区: hid || hname.length >= 2,
    '请填写详细地址,4-30个字': within(getFormTextLen(address), 4, 30),
    请填写建筑面积: area,
    面积格式不正确: floatReg.test(area),
    请填写租金: price,
    租金格式不正确: intReg.test(price) && within(Number(price), 100, 99999),
    请选择支付方式: deposit >= 0,
    请选择装修状况: pdesc >= 0,
    请选择朝向: hface >= 0,
    请输入所在楼层: intReg.test(floor),
    请输入楼层总数: intReg.test(total_floor),
    楼层总数不能大于100: Number(total_floor) <= 100,
    所在楼层不能大于楼层总数: Number(floor) <= Number(total_floor),
    请选择电梯情况: lift >= 0,
    '详细介绍长度为6-300个字': within(getFormTextLen(detail), 6, 300),
    请至少上传一张房源图片: photos,
  })
}

/** Publishes the home, or changes it. */
export function useRentSave({ id, editing, form, base, pictures, video }: ReturnType<typeof useRentForm>) {
  const toManagement = useReturn(() => appEvents.emit('esf_update', { refresh: true, type: 1 }), 'pagesG/my/cz_manage')

  function fields() {
    const { rtype, title, hid, hname, address, area, price, floor, total_floor, units, place, lift, facilities, detail } = form.value
    const counts = layoutCounts(layout, units)
    // The form holds positions in the lists of the base reply, while the portal gets ids. A
    // position without an entry becomes 0.
    const idOf = (name: 'htype' | 'pdesc' | 'hface' | 'deposit') => base.value[`${name}List`][form.value[name]]?.id ?? 0
    // Counts of [2, 1, 1] go out as `units` '2|1|1' and `units_num` 2. The position of the lift
    // choice is sent one higher, so 0 becomes 1.
    return {
      act: editing ? 'edit_cz' : 'pub_cz', id, rtype, title, hid, hname, ...areaIds(base.value, place), address,
      units: counts.join('|'), units_num: counts[0], area, price, floor, total_floor, floor_lift: lift + 1,
      htype: idOf('htype'), pdesc: idOf('pdesc'), hface: idOf('hface'), deposit: idOf('deposit'), facilities: facilities.join('|'), detail, vid: video.film.id,
    }
  }

  return useSubmit(async () => {
    const wrong = wrongRent(form.value, pictures.list.length)
    if (wrong) return showAlert(wrong)
    const photos = await pictures.upload({
      url: '/esf.php',
      // The first fresh picture alone is sent with `ifface` 1, the others with 0.
      fields: file => ({ act: 'uploadImg', type: 1, ifface: Number(file === pictures.fresh[0]) }),
      take: reply => reply.url && reply.id,
    })
    if (!photos) return
    // Without new ids `photos.length` is 0, and spreading 0 adds nothing, so `imgids` is left out
    // instead of being sent empty.
    const reply = await ask('/cz.php', { ...fields(), ...(photos.length && { imgids: photos.join() }) }, outcome)
    if (!tellOutcome(reply, { failed: systemError, ms: { success: 3000, refusal: 5000, failed: 5000 } })) return
    toManagement(3500)
    return true
  }, { busy: '正在保存...', mask: true, once: true })
}
