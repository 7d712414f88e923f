import type { Project } from '../../city/projects'
import { photo } from '../../photo'

/** What the record tells of people, opinions and the surroundings. */
export const opinions = (project: Project & { id: number }) => ({
  mapUrl: photo('aerial', project.id, { w: 750, h: 360 }),
  mapUrlShow: true,
})
