import { posts, wordsTo } from './media'
import { random } from './random'
import { discuss } from './talk'
import { spokenOf } from './time'

/** What people say to each other's posts, soon after they were there. */
for (const { id, userId, time, projectId } of [...posts.rows]) {
  const { int } = random(id)
  const { words, about } = wordsTo.get(id) ?? { words: [] }
  let later = 0
  words.forEach(text => {
    later += int(8, 400)
    discuss({ about: 'user_content', objectId: id, host: userId, facts: about, projectId }, text, spokenOf(time, later, int(5, 40)))
  })
}
