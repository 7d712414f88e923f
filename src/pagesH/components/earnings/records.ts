/** A place in a ranking of what users have earned. */
export const enveRankItem = { no: '', headimg: '', nickname: '', money: '' }

/** What a page shows on which something simple brings money. */
export const enveInfo = {
  title: '',
  topimg1: '', topimg2: '',
  todayAssets: '0',
  totalAssets: '0',
  ruleTitle: '', ruleIco: '', ruleContent: '',
  enveTips: '',
  /** How long the user reads of a reward, in ms. */
  enveTipsHide: 3000,
  rightFixBtn: '', rightFixNum: 0, rightFixTotal: 0,
  getLogData: [{ headimg: '', text: '' }],
  share: { ...shareData, wxapp: false },
}
