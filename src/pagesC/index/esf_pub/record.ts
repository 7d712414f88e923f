import { homeLayout } from '@/components/form/homeLayout'
import { listingPhoto, type ListingPhoto } from '@/components/publish/media'

/** What an empty form starts from. The draft holds exactly these, in this order; the choices are places in the lists of the reply. */
export const blank = {
  title: '',
  hid: 0,
  hname: '',
  loudong: '',
  danyuan: '',
  room: '',
  distIndex: 0,
  plateIndex: 0,
  unitsId: 0,
  address: '',
  units_selected: [0, 0, 0, 0],
  area: '',
  unitsImg: '',
  price: '',
  htype: -1,
  pdesc: -1,
  hface: -1,
  protype: -1,
  proage: -1,
  build: -1,
  floor: '',
  total_floor: '',
  floor_lift: 0,
  tese: [] as number[],
  vrUrl: '',
  vrImg: '',
  imgLists1: [] as ListingPhoto[],
  imgLists2: [] as ListingPhoto[],
  imgLists3: [] as ListingPhoto[],
  hxmd: '',
  yzxt: '',
  xqpt: '',
  fwjs: '',
}
export type Draft = typeof blank

/** What the form edits. Pictures have a state of their own, see `media.ts`; the last three aren't for a draft. */
export type SaleRecord = Omit<Draft, 'unitsImg' | 'vrImg' | `imgLists${1 | 2 | 3}`> & { room_show: number; room_remark: string; is_dujia: number }
export const startRecord = (): SaleRecord => ({ ...structuredClone(blank), room_show: 1, room_remark: '', is_dujia: 0 })

/** The longer texts, with the counted length that each may have; two are for agents only. */
export const texts = {
  title: { name: '房源标题', least: 10, most: 50, agents: false, hint: '好的标题能有效提升房源点击率，要求10-50个字，不允许填写电话、QQ、微信、邮箱等联系方式或特殊符号' },
  hxmd: { ...descriptionKinds.hxmd, least: 4, agents: false, hint: '描述房源的核心卖点，4-300字，空格和回车不计入长度' },
  yzxt: { ...descriptionKinds.yzxt, least: 0, agents: true, hint: '0-150字，空格和回车不计入长度' },
  xqpt: { ...descriptionKinds.xqpt, least: 4, agents: false, hint: '4-300字，空格和回车不计入长度' },
  fwjs: { ...descriptionKinds.fwjs, least: 0, agents: true, hint: '0-600字，空格和回车不计入长度' },
}
export type TextName = keyof typeof texts
export const descriptions = ['hxmd', 'yzxt', 'xqpt', 'fwjs'] as const
export type Description = (typeof descriptions)[number]

const [rooms = [], ...others] = homeLayout([1, 15], [0, 10], [0, 10], [0, 10])
/** What the layout is chosen from; the place of a text is its count. */
export const layoutWheels = [['请选择', ...rooms], ...others]

const option = { id: 0, val: '' }
export const topic = { topic: '', data: [{ name: '', desc: '', checked: false }] }

/** What the portal tells for a form: its lists and limits, and the listing that is edited. */
export const saleBase = {
  message: '',
  ...areaLists,
  user_group: 3,
  imgUploadLimit1: 0,
  imgUploadLimit2: 0,
  imgUploadLimit3: 0,
  imgUploadTags1: [''],
  imgUploadTags2: [''],
  videoTags: [''],
  videoSizeLimit: 0,
  pressquality: 0,
  htypeList: [option],
  pdescList: [option],
  hfaceList: [option],
  protypeList: [option],
  proageList: [option],
  buildList: [''],
  hfeatureList: [option],
  show_ai_titles: false,
  show_ai_desc: false,
  ai_desc_point_group: keyed([topic]),
  dujia_tips: '',
  dujia_img_min: 0,
  dujia_have_video: asCame,
  dujia_confirm: '确定该房源为独家房源吗？勾选独家房源后一经核实为虚假独家，房源将面临下架或其他惩罚处理!',
  info: {
    data_old: false,
    district: 0,
    plate: 0,
    build: '',
    floor_lift: 0,
    hid: 0,
    hname: '',
    loudong: '',
    danyuan: '',
    room: '',
    room_show: 1,
    room_remark: '',
    title: '',
    address: '',
    area: '',
    price: '',
    floor: '',
    total_floor: '',
    units: [0],
    htype: 0,
    pdesc: 0,
    hface: 0,
    protype: 0,
    proage: 0,
    hfeature: [0],
    hxmd: '',
    yzxt: '',
    xqpt: '',
    fwjs: '',
    imgLists1: [listingPhoto],
    imgLists2: [listingPhoto],
    imgLists3: [listingPhoto],
    video1: storedVideo,
    video2: storedVideo,
    unitsid: 0,
    unitsImg: '',
    unitsImgId: 0,
    vrId: 0,
    vrUrl: '',
    vrImg: '',
    is_dujia: 0,
  },
}
export type SaleBase = typeof saleBase

/** The choices whose lists have ids of their own. */
export const choices = ['htype', 'pdesc', 'hface', 'protype', 'proage'] as const
