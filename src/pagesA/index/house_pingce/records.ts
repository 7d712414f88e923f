const leadButton = { ...udata, text: '' }

/** A value on a scale: `left` is its place in %. */
const qualityItem = { name: '', text: '', left: 0, scoretext: '' }

/** The evaluation of a project; scores go up to 100. */
export const report = {
  id: '',
  hname: '',
  houseurl: '',
  /** The area, its surroundings, the community, and its buildings with their floor plans. */
  quyu_score: 0,
  zbpt_score: 0,
  xqpz_score: 0,
  ldhx_score: 0,
  scorezlist: [{ name: '', value: 0 }],
  areaname: '',
  district_scoreleft: 0,
  district_scoretext: '',
  district_averprice: '',
  district_salehouse: '',
  mapurl: '',
  lng: '',
  lat: '',
  xqpzlist: [{ name: '', value: 0, left: 0, list: [qualityItem] }],
  loudong_img: '',
  loudong_url: '',
  loudong_chat_url: '',
  loudong_chat: leadButton,
  footer_chat_url: '',
  footer_chat: leadButton,
  msglist: [''],
  /** The user's vote: 1 useless, 2 useful. */
  pingce_use: 0,
  share: shareData,
}
