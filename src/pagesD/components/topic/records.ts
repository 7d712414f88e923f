export const topicInfo = { id: 0, name: '', descr: '', thumb: '', userCount: tally, collectCount: tally, haveCollect: false, share: shareData }

/** What somebody has written into a topic: with pictures (`type` 1 or 2), or a film (4) whose cover is the first picture. */
export const topicContent = { ...commentedItem, title: '', type: 0, hot: 0, photo_list: [''], url: '', supportUser: [{ headimg: '' }] }

export type TopicContent = typeof topicContent
