import type { ShopKind, SomeKinds } from '../kinds'

/**
 * What an empty form starts from, and what the draft holds, in its order. Choices are places in the lists of the reply; where several
 * may be chosen, their values stand side by side.
 */
export const blank = {
  title: '', hid: 0, hname: '', distIndex: 0, plateIndex: -1, htypeIndex: -1, hnatureIndex: -1, operatestateIndex: -1, pdescIndex: -1, paytypeIndex: -1,
  address: '', area: '', transfer_fee: '', transfer_remark: '', price: '', rent_time: '', free_rent_time: '', remain_time: '', floor: '', total_floor: '',
  hwidth: '', hheight: '', floor_height: '', property_fee: '', power_fee: '', water_fee: '', property_name: '',
  operate_type: '', consumer_type: '', hfeature: '', facilities: '', fyld_text: '', zbpt_text: '', shhy_text: '', vrUrl: '', vrImg: '',
}
export type ShopDraft = typeof blank

type Named<Value> = { [Name in keyof ShopDraft]: ShopDraft[Name] extends Value ? Name : never }[keyof ShopDraft]

/** What the user reads of a value that isn't right. Even without any, they mark a field that one should fill in. */
type Rules = Record<string, (value: string | number) => unknown>

interface Common {
  /** The kinds that have the field; by default all. */
  only?: SomeKinds
  /** Without one the field has no line of its own. */
  label?: string
  hint?: string
  rules?: Rules
}
/** A text, which goes into the request as it is: `trims` without the blanks around it, `most` a longer one. */
export interface TypedField extends Common {
  name: Exclude<Named<string>, SeveralField['name']>
  unit?: string
  keys?: 'decimal' | 'numeric'
  trims?: boolean
  most?: number
  /** What a longer text has to be like. */
  told?: string
}
/** One of a list; the draft holds its place there. */
export interface ChosenField extends Common {
  name: 'htype' | 'hnature' | 'operate_state' | 'hdec' | 'pay_type'
  place: Named<number>
  list: 'htypeList' | 'hnatureList' | 'operatestateList' | 'pdescList' | 'paytypeList'
}
/** Several of a list. */
export interface SeveralField extends Common {
  name: 'operate_type' | 'consumer_type' | 'hfeature' | 'facilities'
  several: 'operatetypeList' | 'consumertypeList' | 'hfeatureList' | 'facilitiesList'
  /** Its name in the request, where that is another one. */
  sent?: string
}
export type ShopField = TypedField | ChosenField | SeveralField

const counted = (least: number, most: number) => (text: string | number) => getFormTextLen(text) >= least && getFormTextLen(text) <= most
const filled = (text: string | number) => text !== ''
const amount = (text: string | number) => floatReg.test(String(text))
const chosen = (place: string | number) => Number(place) >= 0

/** The cards of the form with their fields, in the order in which they are filled in, checked and sent. */
export const cards: ShopField[][] = [
  [
    { name: 'title', label: '商铺名称', hint: '请输入商铺名称', trims: true, rules: { '标题长度6-50个字,不允许填写电话、QQ、微信、邮箱等联系方式或特殊符号': counted(6, 50) } },
    { name: 'hname', trims: true },
    { name: 'address', label: '详细地址', hint: '请输入详细地址', trims: true, rules: { '请填写详细地址,4-30个字': counted(4, 30) } },
  ],
  [
    { name: 'htype', place: 'htypeIndex', list: 'htypeList', label: '商铺类型', rules: { 请选择商铺类型: chosen } },
    { name: 'hnature', place: 'hnatureIndex', list: 'hnatureList', label: '商铺性质', rules: { 请选择商铺性质: chosen } },
    { name: 'operate_state', place: 'operatestateIndex', list: 'operatestateList', label: '经营状态', rules: { 请选择经营状态: chosen } },
    { name: 'hdec', place: 'pdescIndex', list: 'pdescList', label: '装修情况', rules: { 请选择装修情况: chosen } },
  ],
  [
    { name: 'area', label: '建筑面积', unit: '㎡', keys: 'decimal', rules: { 请填写建筑面积: filled, 面积格式不正确: amount } },
    { name: 'transfer_fee', only: 'cz', label: '转让费', unit: '万元', keys: 'decimal' },
    { name: 'transfer_fee', only: 'zr', label: '转让费', unit: '万元', keys: 'decimal', rules: { 请填写转让费: filled, 转让费格式不正确: amount } },
    { name: 'transfer_remark', only: 'cz zr', label: '转让说明', trims: true },
    { name: 'price', only: 'cz', label: '租金', unit: '元/月', keys: 'decimal', rules: { 请填写租金: filled, 租金格式不正确: amount } },
    { name: 'price', only: 'cs', label: '总价', unit: '万元', keys: 'decimal', rules: { 请填写总价: filled, 价格格式不正确: amount } },
    { name: 'price', only: 'zr', label: '租金', unit: '元/月', keys: 'decimal' },
    { name: 'pay_type', only: 'cz', place: 'paytypeIndex', list: 'paytypeList', label: '支付方式', rules: { 请选择租金支付方式: chosen } },
    { name: 'pay_type', only: 'zr', place: 'paytypeIndex', list: 'paytypeList', label: '支付方式' },
    { name: 'rent_time', only: 'cz zr', label: '起租时间', unit: '月', keys: 'numeric', rules: {} },
    { name: 'free_rent_time', only: 'cz', label: '免租期', unit: '月', keys: 'numeric' },
    { name: 'free_rent_time', only: 'zr' },
    { name: 'remain_time', only: 'cz zr', label: '剩余租期', unit: '月', keys: 'numeric' },
  ],
  [
    { name: 'floor', rules: { 请输入所在楼层: filled, 请输入正确的楼层: checkNumber } },
    { name: 'total_floor', rules: { 请输入楼层总数: filled } },
    { name: 'hwidth', label: '面宽', unit: '米', keys: 'decimal' },
    { name: 'hheight', label: '进深', unit: '米', keys: 'decimal' },
    { name: 'floor_height', label: '层高', unit: '米', keys: 'decimal' },
    { name: 'property_fee', label: '物业费', unit: '元/㎡/月', keys: 'decimal' },
    { name: 'power_fee', only: 'cz zr', label: '电费', unit: '元/度', keys: 'decimal' },
    { name: 'water_fee', only: 'cz zr', label: '水费', unit: '元/立方', keys: 'decimal' },
    { name: 'property_name', label: '物业公司', trims: true },
  ],
  [
    { name: 'operate_type', several: 'operatetypeList', label: '适合经营', hint: '请选择适合经营类型' },
    { name: 'consumer_type', only: 'cz zr', several: 'consumertypeList', label: '客流人群' },
    { name: 'hfeature', several: 'hfeatureList', label: '商铺特色' },
    { name: 'facilities', several: 'facilitiesList', label: '配套设施', sent: 'support_facilities' },
  ],
  [
    { name: 'fyld_text', label: '房源亮点', most: 300, told: '4-300字,空格和回车不计入长度', rules: { '房源亮点长度为4-300个字': counted(4, 300) } },
    { name: 'zbpt_text', label: '周边配套', most: 300, told: '* 4-300字,空格和回车不计入长度' },
    { name: 'shhy_text', label: '适合行业', most: 150, told: '0-150字,空格和回车不计入长度' },
  ],
]

export const isOf = (kind: ShopKind) => ({ only = kind }: ShopField) => only.includes(kind)
export const fieldsOf = (kind: ShopKind) => cards.flat().filter(isOf(kind))
const keyOf = (field: ShopField) => ('place' in field ? field.place : field.name)

/** The draft of a kind has only what can be told of it. */
export function draftOf(kind: ShopKind) {
  const draft: Partial<ShopDraft> = { ...blank }
  const told = fieldsOf(kind).map(keyOf)
  for (const name of cards.flat().map(keyOf)) if (!told.includes(name)) delete draft[name]
  return draft
}

/** What isn't right yet. What was typed loses its blanks. */
export function wrongShop(kind: ShopKind, record: ShopDraft) {
  const rules: Record<string, unknown> = {}
  for (const field of fieldsOf(kind)) {
    if ('trims' in field) record[field.name] = strTrim(record[field.name], true)
    for (const [text, holds] of Object.entries(field.rules ?? {})) rules[text] = holds(record[keyOf(field)])
  }
  return firstWrong(rules)
}

/** What the portal is told of a shop. `lists` are those that it was chosen from. */
export const shopFields = (kind: ShopKind, record: ShopDraft, lists: Record<ChosenField['list'], { id: number }[]>) =>
  Object.fromEntries(fieldsOf(kind).map(field =>
    'place' in field ? [field.name, lists[field.list][record[field.place]]?.id ?? 0]
      : 'several' in field ? [field.sent ?? field.name, record[field.name].replaceAll(',', '|')]
        : [field.name, record[field.name]],
  ))
