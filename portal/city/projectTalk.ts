import { aboutProject } from './about'
import { choose } from './cast'
import { consultantsOf } from './people'
import { FAMOUS_PROJECT, isBare, projects } from './projects'
import { random } from './random'
import { discuss, question, type Place } from './talk'
import { daysAgo } from './time'
import type { Written } from './written/parse'
import { famousQuestions, projectQuestions } from './written/projectQuestions'
import { famousReviews, reviews } from './written/reviews'

/** People review new projects and ask about them, most of all about the best-known one; nobody has a word for one that has hardly been announced. */
for (const project of projects.where(project => !isBare(project))) {
  const { id } = project
  const { int } = random(id)
  const facts = aboutProject(project)
  const host = consultantsOf(id)[0]?.userId
  const place: Place = { about: 'house', objectId: id, host, facts, projectId: id }
  const isFamous = id === FAMOUS_PROJECT
  // Where the sale hasn't begun nobody has been inside.
  const canSay = ({ needs }: Written) => project.saleState !== 2 || needs.includes('待售')
  const said = isFamous ? famousReviews : choose(reviews.filter(canSay), facts, int(2, 5), id)
  said.forEach((text, index) => discuss(place, text, daysAgo(index * (isFamous ? 2 : 9) + int(1, 3), int(8, 21), int(0, 59))))
  const asked = isFamous ? famousQuestions : choose(projectQuestions.filter(canSay), facts, int(1, 3), id)
  asked.forEach((text, index) => question(text, { projectId: id, host, facts, time: daysAgo(index * (isFamous ? 3 : 11) + int(1, 4), int(8, 21), int(0, 59)) }))
}
