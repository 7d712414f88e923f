/** Where a touch leads; for `adRedirect`. */
const link = { url: '', open_type: '', app2wx: false }
/** A menu's entry, or a picture of the gallery; `login` 1 is kept for users. */
const entry = { ...link, login: 0 }
const menuEntry = { ...entry, name: '', img: '', badge: '' }
/** A chat when `show` is set, else a button that takes the user's number; see `<ContactButton>`. */
const contact = { ...udata, show: false, text: '', btn: '', sendtext: '' }
const face = { headimg: '' }
const quickQuestion = { url: '', tags: '', title: '' }

const facts = {
  hname: '',
  haddress: '',
  district: '',
  plate: '',
  lat: '',
  lng: '',
  mapUrl: '',
  mapUrlShow: false,
  saleState: '',
  saleText: '',
  spe_tag: '',
  hot_heater: false,
  tags: [''],
  albumTotal: 0,
  areaTitle: '',
  areaText: '',
  units_main: '',
  openDate: '',
  floor_area_price: { name: '', text: '', desc: '', more: '', moreurl: '' },
  price: '',
  /** What homes around cost, while the project has no price. */
  aroundPrice: '',
  priceTips: '',
  priceList: [{ htypeName: '', priceType: '', price: '', areaSection: '' }],
  calculator_url: '/pagesI/fdjsq/index',
  /** Whether one may call, and the number that is dialled. */
  phone: '',
  call_phone: '',
  haveCollect: false,
}

const top = {
  topright_btn: '详细信息',
  topright_url: '',
  topright_used_deal: { text: '', url: '' },
  rightFixActivity: { ...link, show: false, icon: '' },
  topActivity: { ...link, show: false, title: '', desc: '', btn: '' },
  support_activity: { textprefix: '', totalcount: tally, textsuffix: '', defaultshow: 20 },
  /** One may like the project. */
  house_dosupport: false,
  ai_entry: { ...link, title: '', headimg: '', desc: [''] },
  latest_comment: [{ ...face, nickname: '', content: '' }],
  latest_comment_total: tally,
  latest_comment_extext: '',
  rankinfo: { fix: '', name: '', order: '', after: '', btn: '', url: '' },
  /** Homes of the same estate on the second-hand market. */
  used_count: 0,
  used_url: '',
  used_jltit: '',
  used_minprice: '',
  used_house_total: 0,
  used_chaturl: '',
  udata_gongjj: udata,
  topAskEntry: { show: false, btn: '' },
  editorInfo: { show: false, name: '', btn: '', code: '', wxid: '' },
}

const offers = {
  latestActive: { ...udata, bartext: '', barbtn: '', barchaturl: '', title: '', desc: '', btn: '', url: '' },
  activeEntry: { img: '', title: '', desc: '', btn: '', url: '' },
  udata_activity: { ...udata, show: false, title: '', desc: '', user_imgs: [face], user_count: 0, tags: '' },
  udata_kanfang: { title: '', desc: '', user_imgs: [face], user_count: 0, badge: '', button: '', url: '' },
  units_askchat: [quickQuestion],
  dongtaiChat: contact,
  loudong_list: [{ ...link, name: '', checked: false, tips: '', value: '', img: '' }],
  loud_img: '',
  loud_img_width: 0,
  loud_img_height: 0,
  minleft: 0,
  mintop: 0,
  loudong_point: [{ ld_num: '', pos_x: 0, pos_y: 0, saleState: '' }],
  loudongChat: contact,
  udata_salehouse: { ...udata, title: '', desc: '', cancel: '', confirm: '', sdesc: '' },
  house_notes: { thumb: '', tags: '', text: '', btn: '', url: '', date: '' },
}

const opinions = {
  buy_services: {
    title: '购房咨询师',
    desc: '买方立场、客观推荐、专业分析',
    data: [{ url: '', headimg: '', rzimg: '', nickname: '', desc: '', phone: '', chaturl: '' }],
  },
  wantsee_text: '',
  pingce: { ...udata, total_score: 0, list: [{ name: '', value: 0 }], url: '', chat_url: '' },
  aroundChat: contact,
  around_askchat: [quickQuestion],
  consultantOtherTitle: '',
  zx_designer_title: '',
  zx_content_title: '',
  zx_content_more: '',
  zx_topic_entry: { ...link, first: '', text: '', btn: '' },
  housezx2024: { ...link, img: '' },
  redEnveComment: { open: false, btn: '', icon: '' },
}

const prompts = {
  bottomChat: contact,
  leftBtn: { ...udata, name: '免费专车', desc: '千人团购有力量' },
  chatAsk: { show: false, data: [{ title: '', text: '' }] },
  /** Comes once when the user is about to leave. */
  authorize_gethouse: { ...udata, top: '', list: [{ img: '', title: '', desc: '' }] },
  /** Seconds until it comes, and how long it stays. */
  consultant_invite: { showdelay: 10, showtime: 10, realname: '', company: '', headimg: '', title: '', desc: '', button: '', chaturl: '' },
  jifenTask: optional(jifenTask),
  redEnves,
  share: shareData,
}

/** The menus that stand until the portal sends its own. */
const menu = (hid: string, entries: [name: string, icon: string, page: string][]) =>
  entries.map(([name, icon, page]) => ({ ...menuEntry, name, img: `/static/img/${icon}.png`, url: `/pagesB/index/${page}?hid=${hid}&hname=` }))

/** The record of a project. */
export const houseDetail = (hid: string) => ({
  photo_list: [{ ...entry, id: '', type: '', img: '', ico: '', title: '', text: '', time: '', more: '' }],
  focus_btn: [{ type: '', name: '' }],
  focus_btn_show: false,
  albums_list: [{ key: '', name: '', photo: '', photoCount: 0 }],
  info: {
    ...facts,
    ...top,
    ...offers,
    ...opinions,
    ...prompts,
    topmenus: standingList(menuEntry, menu(hid, [
      ['楼盘详情', 'tm_01', 'house_info'],
      ['主力户型', 'tm_02', 'house_units'],
      ['楼栋详情', 'tm_03', 'house_loudong'],
      ['楼盘动态', 'tm_04', 'house_sales'],
      ['最新资讯', 'tm_05', 'house_news'],
    ])),
    midmenus: standingList(menuEntry, menu(hid, [
      ['楼盘相册', 'bm_xc', 'house_album_detail'],
      ['楼盘评论', 'bm_pl', 'house_comment'],
      ['楼盘问答', 'bm_wd', 'house_ask'],
      ['视频直播', 'bm_sp', 'house_video'],
    ])),
  },
})

export type ProjectInfo = ReturnType<typeof houseDetail>['info']
