import { Marks } from './marks'
import { districts, plates } from './places'
import { projects } from './projects'
import { users } from './users'

/** Everything that the portal knows. What one script writes here, another one shows. */
export const city = {
  districts,
  plates,
  projects,
  users,
  collects: new Marks(),
  likes: new Marks(),
  /** Sign-ups, subscriptions and orders, as they were sent. */
  leads: [] as { time: number, script: string, fields: Record<string, string> }[],
}
