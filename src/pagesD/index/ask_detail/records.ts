export const askInfo = {
  content: '',
  photos: [''],
  cateText: '',
  isanon: 0,
  nickname: '',
  pub_date: '',
  replyCount: 0,
  hid: 0,
  house: { hname: '', thumb: '', saleState: '', saleText: '', haddress: '' },
  usedhouse: { url: '', thumb: '', title: '', address: '' },
  /** Invites to answer, for some seconds. */
  redEnve: { open: false, second: 0, text: '', icon: '', icons: '' },
  share: shareData,
}
