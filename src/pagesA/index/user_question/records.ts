/** What is asked, in its order; each question is about its `word`. */
export const questions = [
  { before: '需要多大的', word: '户型', notes: ['满足您的生活需要'] },
  { before: '您的买房', word: '预算', notes: ['三成首付要凑齐'] },
  { before: '你心仪的居住', word: '区域', notes: ['在Norvale哪里', '(可多选)'] },
  { before: '您中意的', word: '项目', notes: ['(可选择或输入多个楼盘)'] },
  { before: '您关注的其他', word: '需求', notes: ['(可多选)'] },
]

export const baseReply = {
  title: '',
  desc1: 'Veranto一对一帮你买房',
  desc2: '解析属于你的专属买房方案·多套方案',
  subbtn: '立即提交',
  completebtn: '完成',
  verifybtn: '本机号码一键报名',
  verifydesc: '并使用本机号码一键报名',
  unitsItem: [filterOption],
  priceItem: [''],
  priceIndex: 0,
  distItem: [filterOption],
  /** How many of the districts are shown. */
  distNum: 3,
  otherItem: [filterOption],
  share: shareData,
}

export const savedReply = { ...outcome, result: { topimg: '', text1: '', text2: '', icons: '' } }
