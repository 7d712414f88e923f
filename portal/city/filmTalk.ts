import { aboutNothing, aboutProject } from './about'
import { choose } from './cast'
import { filmKinds, posts, videos, type Video } from './media'
import { projects } from './projects'
import { random } from './random'
import { discuss, type Place } from './talk'
import { spokenOf } from './time'
import { filmTalk, plainFilmTalk } from './written/things'

/** People talk about films of projects by what these show; every sixth has had no word yet. */
const kindOf = ({ title }: Video) =>
  (Object.keys(filmKinds) as (keyof typeof filmKinds)[]).find(kind => title.includes({ 样板间: '样板间', 航拍: '航拍', 户型: '户型', 交通: '地铁' }[kind]))
  ?? '样板间'

function talkAbout(place: Place, time: number, texts: ReturnType<typeof choose>) {
  const { int } = random(place.objectId)
  texts.forEach(text => discuss(place, text, spokenOf(time, int(20, 9000), int(5, 90))))
}

for (const film of videos.rows.filter(({ id }) => id % 6 !== 4)) {
  const { id, projectId, userId, time } = film
  const facts = aboutProject(projects.must(projectId))
  const isBusy = id === 80016
  const texts = choose(filmTalk[kindOf(film)], facts, isBusy ? 13 : random(id).int(1, 5), id)
  talkAbout({ about: 'article_video', objectId: id, host: userId, facts }, time, isBusy ? [...texts, ...choose(plainFilmTalk, facts, 12, id)] : texts)
}

// Those of residents and agents have had some words of their own already.
for (const { id, userId, time } of posts.where(({ kind }) => kind === 'video')) {
  talkAbout({ about: 'user_content', objectId: id, host: userId }, time, choose(plainFilmTalk, aboutNothing, random(id).int(1, 3), id))
}
