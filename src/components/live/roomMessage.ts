const gift = { img: '', name: '', count: 0 }

/** What comes in on the line of a live room; `ac` tells which fields there are. */
export const roomMessage = {
  ac: '',
  /** The room. */
  lid: 0,
  uid: 0,
  nickname: '',
  headimg: '',
  content: '',
  commentCount: 0,
  rewardid: '',
  gift: { desc: '', img: '' },
  reward: [gift],
  /** How long a public message stays, in seconds. */
  show_time: '',
  msgid: '',
  enveid: 0,
  envenum: 0,
  envetotal: 0,
  envecount: 0,
  enveuser: 0,
}

export type RoomMessage = typeof roomMessage
export type GiftTally = typeof gift
export type Heard = Partial<Record<string, (message: RoomMessage) => void>>
