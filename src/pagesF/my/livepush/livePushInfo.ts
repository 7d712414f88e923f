/** A live room as its anchor has it. */
export const livePushInfo = {
  /** 0: not this user's room. */
  live: 0,
  message: '',
  livePushUrl: '',
  liveMuted: false,
  liveWhiteness: 0,
  liveAspect: '9:16',
  headimg: '',
  nickname: '',
  hots: 0,
  name: '',
  giftReward: [{ img: '', name: '', count: 0 }],
  /** In characters. */
  publicMsgLimit: 40,
  /** What can be given away, in yuan. */
  cashAssets: 0,
  enveCount: 0,
  enveGetUser: 0,
}
