import type { Tally } from '@/common/fill'
import { topicInfo } from '@/pagesD/components/topic/records'

/** A debate: the two sides with their votes, and the side (`vid`) that the user is for. */
export const topicPkInfo = {
  ...topicInfo,
  view1: 0,
  view2: 0,
  viewtext1: '',
  viewtext2: '',
  /** As the portal words them. */
  pkPercent1: '0',
  pkPercent2: '0',
  pkTotal1: tally,
  pkTotal2: tally,
  pkUser1: [{ headimg: '' }],
  pkUser2: [{ headimg: '' }],
  mySupport: { vid: 0 },
}

/** One side of it. */
export interface Side {
  vid: number
  text: string
  percent: string
  total: Tally
  faces: string[]
  mine: boolean
}

export function sidesOf(info: typeof topicPkInfo): [Side, Side] {
  const { vid } = info.mySupport
  const faces = (users: { headimg: string }[]) => users.map(({ headimg }) => headimg)
  return [
    { vid: info.view1, text: info.viewtext1, percent: info.pkPercent1, total: info.pkTotal1, faces: faces(info.pkUser1), mine: vid > 0 && vid === info.view1 },
    { vid: info.view2, text: info.viewtext2, percent: info.pkPercent2, total: info.pkTotal2, faces: faces(info.pkUser2), mine: vid > 0 && vid === info.view2 },
  ]
}
