/*
 * Gives articles their readers' comments as the module loads: it picks texts for each and hands
 * them to `discuss`, with random draws seeded by the article's id.
 */
import { aboutNothing, aboutProject } from './about'
import { choose } from './cast'
import { articles } from './news'
import { projects } from './projects'
import { random } from './random'
import { discuss } from './talk'
import { spokenOf } from './time'
import { articleTalk, famousArticleTalk, projectArticleTalk } from './written/articles'

/** Readers talk about articles, most of all about the first one on a project. */
const BUSY_ARTICLE = 40021

for (const { id, title, projectId, time } of articles.rows) {
  const { int } = random(id)
  const project = projects.get(projectId)
  const facts = project ? aboutProject(project) : aboutNothing
  // The busy article gets its own list whole, others on a known project a few that fit its facts,
  // and the rest the list of the first key found in their title, or none.
  const texts = id === BUSY_ARTICLE
    ? famousArticleTalk
    : project ? choose(projectArticleTalk, facts, int(0, 2), id) : Object.entries(articleTalk).find(([part]) => title.includes(part))?.[1] ?? []
  texts.forEach(text => discuss({ about: 'article', objectId: id, facts, projectId }, text, spokenOf(time, int(20, 4000), int(5, 200))))
}
