/** A panorama, and the buttons that the portal puts over it: where they lie, how large they are and how they look, in px. */
export const vrInfo = {
  url: '',
  title: '',
  /** "usedhouse" for a home for sale. */
  channelType: '',
  hid: 0,
  hname: '',
  unitsid: 0,
  share: shareData,

  showUserCollect: false,
  userCollectBtn: '',
  userCollectBtnTips: '',
  userCollectBottom: 0,
  userCollectLeft: 0,
  userCollectWidth: 0,
  userCollectAlph: 0,
  userCollectRadius: 0,

  chatContactShow: false,
  chatContactBtn: '',
  chatContactUrl: '',
  chatContactWidth: 0,
  chatContactHeight: 0,
  chatContactBottom: 0,
  chatContactImgWidth: 0,
  chatContactImgLeft: 0,
  chatContactBtnLeft: 0,
  chatContactAlph: 0,
  chatContactRadius: 0,

  phoneContactShow: false,
  phoneContactBtn: '',
  phoneContactPhone: '',
  phoneContactUrl: '',
  phoneContactWidth: 0,
  phoneContactHeight: 0,
  phoneContactBottom: 0,
  phoneContactImgWidth: 0,
  phoneContactImgLeft: 0,
  phoneContactBtnLeft: 0,
  phoneContactAlph: 0,
  phoneContactRadius: 0,
}

export type VrInfo = typeof vrInfo
