const house = { hid: 0, hname: '', thumb: '', url: '', address: '', phone: '', chaturl: '', price: '', areas: '' }

/** What an envelope for reading or watching has brought. */
export const enveResult = {
  resultbg: '',
  resultmask: '',
  resulttopurl: '',
  resulthead: '',
  resulttit: '',
  resultdesc: '',
  money: 0,
  resulttip: '',
  resultgourl: '',
  resultgotit: '',
  house,
  videourl: '',
  videoposter: '',
  adimg: '',
  adurl: '',
}
