import { aboutNothing } from './about'
import { fill, somebody } from './cast'
import { lives } from './media'
import { random } from './random'
import { addComment } from './talk'
import { liveTalk } from './written/things'

/** What people write in live rooms, in the order in which a broadcast goes on; nobody has come to announced ones yet, nor to the first that is over. */
lives.rows.filter(({ id, state }) => state !== 'ready' && id !== 96007).forEach(({ id, start, state }, room) => {
  const { int, chance } = random(id)
  let time = start
  for (const text of liveTalk.filter(() => state === 'living' || chance(0.35))) {
    time += int(9, 40) * 1000
    addComment({
      about: 'user_live',
      objectId: id,
      userId: somebody(text, `live ${room} ${Math.floor(time / 120000)}`, time),
      text: fill(text.text, aboutNothing),
      time: Math.min(time, Date.now()),
    })
  }
})
