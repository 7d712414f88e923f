/** Something to see of the project: a text, a picture of some kind, or a block of links ("seehots"). */
export const content = { contype: '', url: '', content: '', thumb_img: '', title: '', headimg: '', nickname: '', timediff: '', data: [{ title: '', url: '' }] }

export const wantedHouse = {
  hname: '',
  url: '',
  thumb: '',
  totalHits: tally,
  saleState: '',
  saleText: '',
  price: '',
  distText: '',
  areaText: '',
  chat_url: '',
  call_phone: '',
}

export const answer = {
  title: '楼盘我要看',
  house: wantedHouse,
  chatgo: { url: '', icon: '', title: '', btn: '' },
  pub_entry: { btn: '', url: '' },
  share: shareData,
  list: [content],
  total_num: 0,
  total_page: 0,
}
