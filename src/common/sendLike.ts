import type { Fields } from '@/platform/http'
import { ask, type outcome } from './ask'
import { oneAtATime } from './oneAtATime'

const alone = oneAtATime()

/** Sends a like, one for a double touch: its second half gives false, or the user would read that they had liked this before. */
export async function sendLike<Reply extends typeof outcome>(url: string, like: Fields, shape: Reply) {
  const answer = await alone([url, like], async hold => {
    const reply = await ask(url, like, shape)
    if (reply?.status === 'success') hold(500)
    return { reply }
  })
  return answer ? answer.reply : false
}
