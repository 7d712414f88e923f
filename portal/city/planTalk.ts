/*
 * Runs once on import and hands sample talk to `discuss`, with the project's first consultant, if
 * any, as host.
 */
import { aboutPlan } from './about'
import { choose } from './cast'
import { floorplans } from './floorplans'
import { consultantsOf } from './people'
import { isBare } from './projects'
import { random } from './random'
import { discuss } from './talk'
import { daysAgo } from './time'
import { planTalk } from './written/things'

/** People talk about floor plans, most of all about the best-known one. */
for (const plan of floorplans.where(plan => !isBare({ id: plan.projectId }))) {
  const { id, projectId } = plan
  const { int } = random(id)
  // Text 0 lands 1 to 3 days back, text 1 lands 4 to 6, so later texts are older.
  choose(planTalk, aboutPlan(plan), id === 3001 ? 22 : int(0, 3), id).forEach((text, index) =>
    discuss(
      { about: 'units', objectId: id, host: consultantsOf(projectId)[0]?.userId, projectId },
      text,
      daysAgo(index * 3 + int(1, 3), int(8, 21), int(0, 59)),
    ),
  )
}
