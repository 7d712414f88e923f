/*
 * Pages through the voice messages about a project; voicesOf and voiceItem also serve the short
 * list on the project's page. Bubbles stop growing at 88: 5 seconds give 34 + 15 = 49, and 18
 * seconds already reach the limit.
 */
import { city } from '../city'
import { share } from '../links'
import { author } from '../rows'
import { script } from '../script'
import { page, projectOf } from './house/facts'

type Voice = typeof city.voices.rows[number]

export const voicesOf = (projectId: number) => city.voices.where(voice => voice.projectId === projectId)

/** The longer somebody speaks, the wider is the bubble. */
export const voiceItem = ({ userId, url, seconds }: Voice) => ({
  ...author(userId),
  audio: url,
  durationTime: `${seconds}"`,
  width: Math.min(88, 34 + seconds * 3),
})

export default script({
  read: {
    audio_list: ask => {
      const project = projectOf(ask)
      return { ...ask.page(voicesOf(project.id), voiceItem), share: share(page('house_detail_audio', project), `听听大家怎么说${project.name}`, '', project.thumb) }
    },
  },
})
