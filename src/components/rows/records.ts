/**
 * The records of the list rows, as shapes for `ask`, `useReply` and `usePagedList`. Lists spell some fields differently; a
 * row has them under the names here. A list with more fields spreads the record: `{ ...newHouseItem, num: 0 }`.
 */

const media = { haveVr: false, haveHp: false, haveVideo: false, haveUnits: false }
const badge = { name: '', desc: '' }
const saleState = { saleState: '', saleText: '' }
const saleStateNames = { saleState: ['salestate'], saleText: ['saletext'] }
const unitsNames = { unitsText: ['unitstext', 'units_text'] }
const author = { headimg: '', nickname: '' }

/** A new project, in lists and on cards. */
export const newHouseItem = alsoNamed(
  {
    ...media,
    ...saleState,
    hid: 0,
    url: '',
    thumb: '',
    /** A picture laid over the photo. */
    imgtags: '',
    /** The one mark on the photo: 1 VR, 2 aerial view, 3 video. */
    act_img: 0,
    hname: '',
    price: '',
    danwei: '元/㎡',
    /** What homes around cost, while the project has no price. */
    aroundPrice: '',
    distText: '',
    areaText: '',
    tags: [''],
    /** The latest news of the project. */
    dongtai: '',
    textlabel: '',
    collected: false,
    bang: badge,
    activity: badge,
    recomend_units: { units_text: '', area_text: '', url: '', thumb: '', roofs: '', chaturl: '', chatbtn: '', phone: '' },
  },
  {
    ...saleStateNames,
    distText: ['disttext'],
    areaText: ['areatext'],
    imgtags: ['imgTags'],
    collected: ['user_collect', 'collect', 'haveCollect'],
  },
)

/** A floor plan of a project. */
export const unitsItem = alsoNamed(
  { ...saleState, id: 0, thumb: '', unitsText: '', units_area: '', title: '' },
  { ...saleStateNames, ...unitsNames },
)

/** The same with what one can see of it and what it costs, for `<plan-row>`. */
export const planItem = { ...unitsItem, id: '', price: '', haveVr: false, haveAudio: false, pingceurl: '', aipingce: { img: '', text: '', url: '' } }

/** A chip before a home's title: orange (1), blue (2) or gold (3). */
const titleChip = { css: 1, text: '' }

/** A home for sale. */
export const esfItem = alsoNamed(
  {
    ...media,
    id: 0,
    url: '',
    thumb: '',
    title: '',
    address: '',
    /** As it came: the number 0 is no price, the text "0" is one. */
    price: asCame as string | number | undefined,
    unitsText: '',
    area: '',
    user_type: '',
    labels: [''],
    recommend_labels: [titleChip],
    collected: false,
  },
  { collected: ['collect'], thumb: ['photo'], unitsText: [...unitsNames.unitsText, 'units'], user_type: ['user_types'], labels: ['label'] },
)

/** A home that agents sell for its owner alone; the portal words all of it. */
export const exclusiveItem = {
  url: '',
  thumb: '',
  tags: '',
  title: '',
  cell: '',
  disttext: '',
  hdectext: '',
  floortext: '',
  price: '',
  areatext: '',
  unitstext: '',
}

/** An estate, where homes are sold at second hand. */
export const estateItem = alsoNamed(
  { ...media, hid: 0, url: '', thumb: '', hname: '', aver_price: '', proper_type: '', distText: '', build_time: '', ecount: 0, zcount: 0, desc: '' },
  { proper_type: ['properType', 'proper_types'], build_time: ['openDate'], ecount: ['cs_total'], zcount: ['cz_total'] },
)

/** A home for rent. */
export const czItem = alsoNamed(
  {
    ...media,
    url: '',
    thumb: '',
    photocount: 0,
    title: '',
    address: '',
    rprice: '',
    unitsText: '',
    area: '',
    user_type: '',
    labels: [''],
    recommend_labels: [titleChip],
  },
  { thumb: ['photo'], photocount: ['photoCount'], unitsText: [...unitsNames.unitsText, 'units'], rprice: ['price'] },
)

/** A shop: for sale (`ptype` 0), for rent (1) or to be taken over (2). */
export const shopItem = alsoNamed(
  { url: '', thumb: '', title: '', area: '', ptype: 0, price: '', transfer_fee: '', distText: '', address: '', typename: '', tags: [''] },
  { thumb: ['photo'], distText: ['disttext'] },
)

/** A home for sale or for rent as a card. */
export const listingCard = alsoNamed(
  { ...media, ...author, url: '', thumb: '', imgtags: '', title: '', cell: '', tags: '', unitsText: '', area: '', price: '', desc: '' },
  unitsNames,
)

/** An article, with as many pictures as `photocount` tells. */
export const articleItem = alsoNamed(
  { aid: 0, url: '', title: '', photocount: 0, thumb: [''], nickname: '', hits: tally, time_diff: '' },
  { photocount: ['photoCount'] },
)

/** Lists leave out articles without pictures, and those that the reader has blocked. */
export const isArticleLeftOut = ({ aid, photocount }: Pick<typeof articleItem, 'aid' | 'photocount'>) => !photocount || isBlocked('article', aid)

/** An article beside other things. */
export const newsItem = { aid: 0, title: '', nickname: '', pub_date: '', thumb: '', hits: tally }

export const videoItem = { ...author, url: '', thumb: '', title: '', tags: '', desc: '', supports: tally }

/** A live room: announced ("ready"), on air ("living") or over ("over"). */
export const liveItem = alsoNamed(
  { ...author, url: '', thumb: '', status: '', statustext: '', live_time: '', plays: tally, title: '', labels: [''] },
  { status: ['livestatus', 'liveStatus'], statustext: ['livestatustext'], live_time: ['livetime', 'liveTime'] },
)

/** What a user has posted: a "video" or "photos". */
export const userContent = { ...author, url: '', thumb: '', type: '', title: '', userhome: '' }

/** A consultant (`user_group` 9) or an agent (5) whom one can call, write to and follow; `id` is the consultant's own. */
export const personItem = alsoNamed(
  {
    id: 0,
    uid: 0,
    user_group: 0,
    url: '',
    headimg: '',
    rzimg: '',
    nickname: '',
    usertype: '',
    agent_filings: '',
    hottext: '',
    usertext: '',
    phone: '',
    chaturl: '',
    havecollect: false,
  },
  { url: ['homeurl'], rzimg: ['rzico'] },
)

/** An agent for homes at second hand, with the number of homes for sale and for rent. */
export const agentItem = alsoNamed(
  { ...personItem, user_group: 5, ecount: 0, zcount: 0 },
  { nickname: ['name', 'username'], headimg: ['photo'], agent_filings: ['filings_text'], usertext: ['company_name'], ecount: ['cstotal'], zcount: ['cztotal'] },
)

/** A spoken opinion; `width` is that of its bubble, in percent. */
export const voiceItem = { headimg: '', nickname: '', audio: '', durationTime: '', width: 50 }

/** A post with pictures (`type` 1) or a video (4), as the pages of projects and consultants show it whole. */
export const postItem = {
  id: 0,
  type: 0,
  title: '',
  labels: '',
  photos: [''],
  photoCount: 0,
  video: '',
  thumb: '',
  url: '',
  pub_date: '',
  hits: tally,
  hits_show: false,
  supportCount: tally,
}

export const askItem = { url: '', content: '' }

/** A question with its newest answer, if there is one. */
export const answeredAsk = { ...askItem, latestReply: optional({ photo: '', nickname: '', reply: '' }), cateText: '', hname: '', replyCount: 0 }

/** Whatever can be listed beside things of other kinds. */
export const thingItem = { url: '', thumb: '', title: '', desc: '' }

/** What a coupon is worth: "抵" 8000 "元", and what it takes. */
export const couponItem = { id: '', prefix: '', mtext: '', lastfix: '', title: '', time_desc: '', desc: '' }

/** An offer that a user has claimed, until the seller writes it off. */
export const claimed = { id: '', get_id: '', get_time: '', time_expire: false, have_hexiao: false, brageimg: '' }

/** An ad, as `<tandu-adslide>` shows several; a touch hands it to `adRedirect`. */
export const adItem = { img: '', tags: '', url: '', open_type: '', app2wx: false }

/** An entry of the portal's menus, which is opened the same way. */
export const menuItem = { ...adItem, name: '', icon: '', num: 0, des: '', special: false }
