/*
 * Describes the reply for a home on sale by a record of default values, from which the type
 * `Listing` is derived. The record is put together from the general home, the publisher and the
 * estate, and adds what this page needs. Fields written after a spread replace those of the same
 * name, so the order of the parts matters. The defaults also show the kind of each value: `id` and
 * `hid` are texts here, while the `hid` of the estate is a number.
 */
import { chatLink as chat, homeRecord } from '@/components/listing/records'
import { esfItem } from '@/components/rows/records'
import { estate } from './estate'
import { publisher } from './publisher'

/**
 * Used as an item of a list and also spread into a larger record, so a field added here appears in
 * both places.
 */
const link = { title: '', url: '' }
/**
 * The four lists of other homes hold this same object, so a change to it would show in all of
 * them. The number 0 comes after the spread and decides the kind of `id`.
 */
const home = { ...esfItem, id: 0, price_tip: '' }

/** A home for sale, as `/esf.php` tells of it. */
export const listingRecord = {
  ...homeRecord,
  is_hot: false,
  topLabels: { icon: '', text: [''] },
  ...publisher,
  /** Why the listing can't be shown. */
  err_msg: '',
  id: '',
  show_id: false,
  /** 1 on sale. */
  status: 1,
  /** A notice in place of the buttons at the page's foot. */
  statustext: '',
  statusbotbtn: '',
  statusboturl: '',
  hid: '',
  house: estate,
  orderInfo: { title: '预约看房', desc: '真实房源 经纪人1对1带看服务', btn: '立即预约' },
  allow_order: true,
  haveCollect: false,
  photoAlbum: [{ type: '', thumb: '', big: '', url: '', needlogin: 0 }],
  focusBtn: [{ type: '', name: '' }],
  poster: '',
  share: shareData,
  scene: { frm: '', share_uid: '', proxy_uid: '' },

  hxmd_text: '',
  yzxt_text: '',
  xqpt_text: '',
  fwjs_text: '',
  hotAsk: { title: '', data: [link] },
  chatAsk: { data: [{ title: '', chaturl: '' }] },
  latestPriceChat: chat,
  schoolChat: chat,
  tradeChat: chat,
  trafficChat: chat,
  aroundChat: chat,
  units_num_like_chat: [{ text: '', url: '' }],
  bankinfo: { name: '', url: '' },
  housepricetit: '小区房价参考',
  school_tips: '',

  units_num_like: { num: '', total: 0, url: '', min_price: '', max_price: '', percent: 0, pcss: 0 },
  house_deal_price: { ...link, data: [{ deal_time: '', url: '', photo: '', units: '', area: '', floor: '', decoration: '', elevator: '', button: '' }] },
  taxesInfo: { show: false, desc: '', calculator_url: '' },
  unitsJieXi: { thumb: '', area: '', list: [{ quyu: '', mianji: '', fangwei: '', chuanghu: '' }] },
  houseVideo: [{ url: '', thumb: '', title: '', headimg: '', nickname: '' }],
  photoList: [{ url: '', thumb: '', name: '', total: 0 }],
  sameHouseOther: [home],
  sameHouse: [home],
  agentHouse: [home],
  loveHouse: [home],
}

/**
 * Follows the record by itself: a new field needs a default there and no second declaration.
 */
export type Listing = typeof listingRecord
