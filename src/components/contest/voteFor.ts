import { CHILDREN } from './records'

const alone = oneAtATime()

/** Votes for a child; the portal says whether that takes a login. `begin` may hold the vote back. */
export async function voteFor(id: number | string, child: { vcount: number }, haveLogin: string, begin = () => true) {
  if (haveLogin === 'true' && !loggedIn('登录之后才能点赞,是否立即登录?')) return
  if (!begin()) return
  await alone(id, async hold => {
    const reply = await ask(CHILDREN, { act: 'doSupport', id }, outcome)
    if (!tellOutcome(reply, { success: '谢谢支持!', failed: systemError, ms: { refusal: 5000 } })) return
    child.vcount++
    // The second half of a double touch would read that one has voted already.
    hold(300)
  })
}
