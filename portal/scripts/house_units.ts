/*
 * Gathers the floorplan actions from their own modules into one script and sorts them into reads
 * and writes. The name aipingce stands on both sides with different handlers, one to fetch the
 * analysis and one to write it.
 */
import { done, script } from '../script'
import { unitstodesign } from './house_units/aiDesign'
import { aiPoster, analysis, writeAnalysis } from './house_units/analysis'
import * as comments from './house_units/comments'
import { pkList, pkResult } from './house_units/comparison'
import { setPoster, units_detail } from './house_units/detail'
import { units_base, units_lists } from './house_units/list'
import { gonglue, units_pingce } from './house_units/report'

/**
 * Takes the one writing action out, as the rest is spread into the reads. Whatever else the
 * comments module exports therefore becomes a read action under its own name, so helpers shouldn't
 * be exported there.
 */
const { pubComment, ...readComments } = comments

export default script({
  read: {
    units_detail,
    setPoster,
    ...readComments,
    pkList,
    pkResult,
    units_base,
    units_lists,
    units_pingce,
    gonglue,
    aipingce: analysis,
    aiPoster,
    // Accepts the hit but counts nothing.
    setAudioHits: () => done(),
  },
  write: {
    pubComment,
    unitstodesign,
    aipingce: writeAnalysis,
    unitsdesignHits: () => done(),
  },
})
