/*
 * Answers the request for the message count late and in reverse, or lets it fail, to see what the
 * tab bar then shows.
 */
import { expect, test } from 'vitest'
import { logOut } from '@/common/logOut'
import { tabBar } from '@/frame/tabBar'
import { openWith, settle } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

test('a count of unread messages that comes late replaces no newer one', async () => {
  tabBar.badges = {}
  const answers: ((counts: object) => void)[] = []
  const { made } = await openWith(() => ({ countAgain: useUnreadBadge(), messages: useMessageCount() }), {
    replies: { '/user.php my_message_num': () => new Promise(resolve => answers.push(resolve)) },
  })
  made.countAgain()
  made.messages.refresh()
  expect(answers).toHaveLength(4)
  // Answers 2 and 3 belong to the calls made by hand and come first; the two from the opening come
  // last, with 5, and have to be dropped.
  for (const [at, totalCount] of [[3, 2], [2, 2], [1, 5], [0, 5]] as const) {
    answers[at]?.({ totalCount })
    await settle()
  }
  expect([tabBar.badges[2], made.messages.count]).toEqual(['2', 2])
})

test('whoever logs in next, or nobody, doesn\'t see what the user before them has to read', async () => {
  localStorage.loginUser = JSON.stringify({ uid: 7 })
  await openWith(() => (useUnreadBadge(), {}), { replies: { '/user.php my_message_num': { totalCount: 5, customerBadge: 1 } } })
  await settle()
  expect([tabBar.badges, tabBar.dots]).toEqual([{ 2: '5' }, { 3: true }])
  // From here no answer can bring new counts, so it is the change of user that has to empty the
  // tab bar.
  phone.replies['/user.php my_message_num'] = noNetwork
  logOut()
  await settle()
  expect([tabBar.badges, tabBar.dots]).toEqual([{}, {}])
})
