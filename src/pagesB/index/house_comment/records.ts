export const topComment = { show: false, headimg: '', nickname: '', tags: '', content: '', codeimg: '', btn: '', url: '', urltype: '' }

/** What stands around the comments of a project. */
export const commentBase = {
  house: { call_phone: '' },
  labels: [{ name: '', value: '', count: 0, checked: false }],
  topComments: topComment,
  /** The button that leads to a review, as a red envelope where one can be earned. */
  redenve: { open: false, btn: '', icon: '' },
  share: shareData,
}
