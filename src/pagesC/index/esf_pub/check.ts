/*
 * Checks a home for sale before it is sent and turns its record into request fields. Each check
 * gives the first complaint to show, or an empty value if there is none. `wrongHome` also trims
 * the record in place, so it has to run before `homeFields` for the trimmed values to be sent.
 */
import { isPanoramaLink } from '@/components/publish/media'
import type { useMedia } from './media'
import { choices, descriptions, texts, type SaleBase, type SaleRecord } from './record'

const typed = ['hname', 'loudong', 'danyuan', 'room', 'area', 'price', 'floor', 'total_floor'] as const

/** What isn't right yet about the home itself. What was typed loses its blanks. */
export function wrongHome(record: SaleRecord, { info }: SaleBase) {
  // Runs before the fields are read below, so a blank `danyuan` of " " counts as missing.
  for (const name of typed) record[name] = strTrim(record[name], true)
  const { hid, hname, loudong, danyuan, room, address, units_selected, area, price } = record
  const { floor, total_floor, hface, htype, protype, pdesc, floor_lift, tese } = record
  const addressLength = getFormTextLen(address)
  // The keys are the complaints and the first one with a falsy value is told, so "is it there"
  // must stand before "is it well formed". Choices are indexes, hence `>= 0`: index 0 is a choice.
  // Floors are compared as numbers, since as text "5" would come after "11".
  return firstWrong({
    ...(info.data_old
      ? { 请选择或输入小区: hname.length >= 2, '请填写详细地址,4-30个字': addressLength >= 4 && addressLength <= 30 }
      : { 请选择小区: hid && hname, 请填写楼栋单元信息: loudong && danyuan && room }),
    请选择户型: units_selected[0],
    请填写建筑面积: area,
    面积格式不正确: floatReg.test(area),
    请填写房源售价: price,
    房源售价格式不正确: floatReg.test(price),
    请输入所在楼层: intReg.test(floor),
    请输入楼层总数: intReg.test(total_floor),
    楼层总数不能大于100: Number(total_floor) <= 100,
    所在楼层不能大于楼层总数: Number(floor) <= Number(total_floor),
    请选择朝向: hface >= 0,
    请选择物业类型: htype >= 0,
    请选择产权类型: protype >= 0,
    请选择装修状况: pdesc >= 0,
    请选择电梯情况: floor_lift,
    请选择房源特色标签: tese.length,
  })
}

/** What the portal is told of the home, to keep it or to write about it. */
export function homeFields(record: SaleRecord, base: SaleBase) {
  // Indexes become the portal's ids here, and one that points at nothing becomes 0. `buildList`
  // holds bare years, so it has no `id` to read.
  const { hid, hname, loudong, danyuan, room, units_selected, area, price, floor, total_floor, floor_lift, tese, address, distIndex, plateIndex } = record
  return {
    hid, hname, loudong, danyuan, room, units: units_selected.join('|'), units_num: units_selected[0], area, price, floor, total_floor, floor_lift,
    ...Object.fromEntries(choices.map(name => [name, base[`${name}List`][record[name]]?.id ?? 0])),
    build: base.buildList[record.build] ?? 0,
    hfeature: tese.join('|'),
    ...(base.info.data_old && { ...areaIds(base, [distIndex, plateIndex]), address }),
  }
}

/** What isn't right yet about the texts. */
export function wrongText(record: SaleRecord, isAgent: boolean) {
  const says = {
    title: '标题长度10-50个字,不允许填写电话、QQ、微信、邮箱等联系方式或特殊符号',
    hxmd: '房源核心卖点长度为4-300个字',
    yzxt: '业主心态长度不得超过150字',
    xqpt: '小区配套长度为4-300个字',
    fwjs: '服务介绍长度不大于600个字',
  }
  // The title comes first, so it is told before any description. Texts for agents are skipped for
  // everybody else.
  const wrong = (['title', ...descriptions] as const).find(name => {
    const { least, most, agents } = texts[name]
    const length = getFormTextLen(record[name])
    return (!agents || isAgent) && (length < least || length > most)
  })
  return wrong && says[wrong]
}

/** A panorama has a link and a cover, or neither. */
export function wrongPanorama(link: string, cover: string | undefined) {
  if (link && !isPanoramaLink(link)) return '请输入正确的VR链接地址'
  if (link && !cover) return '请上传VR封面图,如需删除VR信息请同步删除链接'
  // Left over are a cover without a link, which is told, and both or neither, which give "".
  return cover && !link ? '请填写VR链接地址,如需删除VR信息请同步删除封面图' : ''
}

/** What a listing lacks to be sold by one agent alone. */
export function wrongExclusive({ dujia_img_min, dujia_have_video }: SaleBase, { photos, films }: ReturnType<typeof useMedia>) {
  // A minimum of 0 counts as not set and becomes 7. Pictures still `coming` count too: 5 listed
  // and 2 coming are enough.
  const least = dujia_img_min || 7
  const { list, coming } = photos[0].pictures
  return firstWrong({
    [`独家房源实景图不得少于${least}张!`]: list.length + coming >= least,
    '独家房源必须上传房源视频!': dujia_have_video === false || films[0].film.id,
  })
}
