import { done, script } from '../script'
import { unitstodesign } from './house_units/aiDesign'
import * as comments from './house_units/comments'
import { pkList, pkResult } from './house_units/comparison'
import { setPoster, units_detail } from './house_units/detail'

const { pubComment, ...readComments } = comments

export default script({
  read: {
    units_detail,
    setPoster,
    ...readComments,
    pkList,
    pkResult,
    setAudioHits: () => done(),
  },
  write: {
    pubComment,
    unitstodesign,
    unitsdesignHits: () => done(),
  },
})
