/*
 * Keeps the fixed choices of the publishing forms and turns them into numbered options and back.
 * An id isn't stored anywhere but computed from the place of the list and the place of the word in
 * it, so optionId and optionName have to agree on the same arithmetic. Districts, plates and
 * building years are put together on each call and follow the current tables and the clock.
 */
import { districts, plates } from '../city/places'

/**
 * The order is part of the ids: a word put in the middle moves those after it, and a list put in
 * the middle moves all lists after it. Add at the end, and keep a list to 100 words, or its ids
 * run into the next one's.
 */
const choices = {
  hface: ['南', '南北', '东南', '西南', '东', '西', '北', '东西', '东北', '西北'],
  htype: ['住宅', '公寓', '别墅', '商住'],
  pdesc: ['精装', '简装', '豪装', '毛坯'],
  protype: ['商品房', '房改房', '经适房', '其他'],
  proage: ['70年', '50年', '40年'],
  hfeature: ['南北通透', '满五唯一', '精装拎包入住', '采光无遮挡', '带车位', '中间楼层', '近学校', '诚心出售', '看房方便', '税费少', '带电梯', '近地铁', '有露台', '主卧套房'],
  deposit: ['押一付一', '押一付三', '半年付', '年付'],
  facilities: ['床', '衣柜', '空调', '洗衣机', '冰箱', '热水器', '宽带', '电视', '沙发', '燃气灶'],
}
type Choice = keyof typeof choices

/**
 * The first id of a list: hface is first and starts at 101, htype second at 201, so "公寓" is 202.
 */
const first = (name: Choice) => (Object.keys(choices).indexOf(name) + 1) * 100 + 1

/** A list of a publishing form. */
export const optionsOf = (name: Choice) => choices[name].map((val, index) => ({ id: first(name) + index, val }))
/**
 * An unknown word gives 0, which no option has.
 */
export const optionId = (name: Choice, val: string) => optionsOf(name).find(option => option.val === val)?.id ?? 0
/**
 * Goes back by subtraction: 202 - 201 is place 1, "公寓". An id from another list falls outside and
 * gives an empty name.
 */
export const optionName = (name: Choice, id: number) => choices[name][id - first(name)] ?? ''

/** What every publishing form offers. */
export const formLists = () => ({
  districtList: districts.rows.map(({ id, name }) => ({ areaid: id, areaname: name })),
  plateList: plates.rows.map(({ id, name, districtId }) => ({ areaid: id, areaname: name, rootid: districtId })),
  htypeList: optionsOf('htype'),
  pdescList: optionsOf('pdesc'),
  hfaceList: optionsOf('hface'),
  pressquality: 80,
  videoSizeLimit: 150,
})

/** The years in which a home may have been built. */
export const buildList = () => Array.from({ length: 41 }, (_, index) => new Date().getFullYear() - index)
