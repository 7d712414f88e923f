/**
 * Gives the default shapes of the ranking's replies; rankings and periods both extend
 * `filterOption` and add the texts that change with the choice.
 */
const ranking = { ...filterOption, title: '', tabimg: '', share: shareData }
const period = { ...filterOption, timetext: '' }

export const baseReply = { title: '', topImg: [''], rankItem: [ranking], stypeItem: [period], houseRank: { text: '', url: '' } }

/** `uid` is the consultant as a user. */
export const rankedConsultant = {
  uid: 0,
  consultantid: 0,
  homeurl: '',
  headimg: '',
  rzicon: '',
  nickname: '',
  hname: '',
  houseurl: '',
  desc: '',
  phone: '',
  chaturl: '',
}
