/*
 * Fills the forms in which a home is published or edited. pub_new offers estates to begin with,
 * pub_new_get_units the floor plans of the one chosen, and pub_base and edit_base the options,
 * which they share through base. The two differ in info: empty for a new home, and for an existing
 * one read back from the sale, from what its publisher told and from its stored media.
 */
import { city } from '../../city'
import { estateOf } from '../../city/estates'
import { byHits } from '../../city/table'
import { photoKinds } from '../../city/homeForms'
import { isDeleted } from '../../city/listings'
import { photo } from '../../photo'
import { estatePlans } from '../../shared/estatePlans'
import { finds } from '../../shared/finds'
import { buildList, formLists, optionsOf } from '../../shared/homeOptions'
import { storedMedia } from '../../shared/listingMedia'
import { saleTold } from '../../shared/saleTold'
import { done, Refusal, type Ask } from '../../script'
import { topics } from './form/writing'

const named = ({ id, name, address }: { id: number; name: string; address: string }) => ({ hid: id, hname: name, address })

/** Where one publishes: the estates to choose from, or those that a search finds. */
export function pub_new(ask: Ask) {
  const keys = ask.keys
  // A search answers with matches alone, at most 30, and skips the lists below.
  if (keys) {
    const found = city.estates.where(({ name, address }) => finds(keys, [name, address])).slice(0, 30)
    return done('', { searchhouse: found.map(named) })
  }
  const { districtList, plateList, pressquality } = formLists()
  // A set, because several homes of one user may lie in the same estate, which should be offered
  // once.
  const own = new Set(city.sales.where(({ userId }) => userId === ask.user?.id).map(({ estateId }) => estateId))
  // The table is copied before sorting, as sort works in place and would reorder the estates for
  // everyone else.
  return {
    districtlist: districtList,
    platelist: plateList,
    pressquality,
    actual_demo: photo('estate', 1, { w: 1280, h: 960 }),
    room_show_set: true,
    pubhouse: city.estates.some([...own].slice(0, 8)).map(named),
    hothouse: [...city.estates.rows].sort(byHits).slice(0, 12).map(named),
  }
}

const base = (ask: Ask) => ({
  ...formLists(),
  user_group: ask.member.group,
  imgUploadLimit1: 20,
  imgUploadLimit2: 4,
  imgUploadLimit3: 4,
  imgUploadTags1: ['奖励', '上传小区实景图，房源排名更靠前'],
  imgUploadTags2: ['', '学校、商场、公园都可以拍'],
  videoTags: ['奖励', '上传小区环境视频，曝光提升20%'],
  videoCompressed: true,
  protypeList: optionsOf('protype'),
  proageList: optionsOf('proage'),
  hfeatureList: optionsOf('hfeature'),
  buildList: buildList(),
  show_ai_titles: true,
  show_ai_desc: true,
  ai_desc_point_group: topics,
  dujia_tips: '<p>独家房源须与业主签订<b>独家委托协议</b>，平台会在两个工作日内核实。</p>',
  dujia_img_min: 7,
  dujia_have_video: true,
  dujia_confirm: '确定该房源为独家房源吗？勾选独家房源后一经核实为虚假独家，房源将面临下架或其他惩罚处理!',
})

/**
 * Zeros stand for what has not been chosen yet.
 */
export const pub_base = (ask: Ask) => ({ ...base(ask), info: { data_old: false, district: 0, plate: 0, build: 0, floor_lift: 0 } })

export function edit_base(ask: Ask) {
  const sale = city.sales.get(ask.number('id'))
  // A home that does not exist and one of somebody else get the same answer. Its publisher alone
  // gets as far as the check for a deleted one.
  if (!sale || sale.userId !== ask.member.id) throw new Refusal('房源不存在，或不是您发布的')
  if (isDeleted(sale)) throw new Refusal('该房源已删除')
  const fields = saleTold(sale)
  // photos is a function that takes a kind; the other media go into info as they are.
  const { photos, ...media } = storedMedia(sale, ask.origin)
  // Undefined if the home has no plan, hence the fallbacks for unitsImg and unitsImgId.
  const [plan] = photos(photoKinds.plan)
  // The order of the spreads matters: fields come first, so that the values of the sale replace
  // what was told under the same names. Texts become lists of numbers: 4|2|2|1 gives [4, 2, 2, 1],
  // and an hfeature with nothing in it gives [0], which the filter empties.
  return {
    ...base(ask),
    info: {
      ...fields,
      data_old: sale.id === 10062,
      hid: sale.estateId, hname: estateOf(sale).name, district: sale.districtId, plate: sale.plateId,
      area: sale.area, price: sale.price, floor: sale.floor, total_floor: sale.floors,
      units: String(fields.units).split('|').map(Number), hfeature: String(fields.hfeature).split('|').map(Number).filter(Boolean),
      imgLists1: photos(photoKinds.home), imgLists2: photos(photoKinds.estate), imgLists3: photos(photoKinds.around),
      ...media,
      unitsid: Number(fields.unitsid) || 0, unitsImg: plan?.src ?? '', unitsImgId: plan?.id ?? 0,
      is_dujia: Number(sale.exclusive),
    },
  }
}

/** The floor plans of an estate that a home may have. */
export function pub_new_get_units(ask: Ask) {
  // Without a number of rooms this is 0, and every plan of the estate is offered.
  const rooms = ask.number('uninum')
  // The plan already chosen stays in the list even if its rooms do not match, so that it can be
  // shown as checked.
  const units = estatePlans(ask.number('hid'))
    .filter(plan => !rooms || plan.rooms === rooms || plan.id === ask.number('unitsid'))
    .map(({ id, building, thumb, layout, area }) => ({
      id,
      ld_name: building,
      thumb,
      big: thumb,
      units: layout,
      area: `${area}㎡`,
      checked: id === ask.number('unitsid'),
    }))
  // Counts what is left after the filter, not all plans of the estate.
  return done('', { unitsCount: units.length, units })
}
