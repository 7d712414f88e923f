/*
 * Exercises questions, answers and comments through the same requests that the pages send, then
 * reads the result back. The shared answerTo and commentItem are used on the replies, so a change
 * in the shape of a row fails here before it reaches a page. Several tests send a request twice to
 * check that a repeat succeeds but leaves one trace.
 */
import { expect, test } from 'vitest'
import { answerTo, commentItem } from '@/common/comments'
import { fill } from '@/common/fill'
import { city } from '../city'
import { ask } from '../testing'

/**
 * Each row is laid over commentItem as a template, giving answerTo the fields it reads.
 */
const commentsOn = async (id: number) => (await ask('/ask.php', { ac: 'info_reply_comment_list', uid: 1, id, p: 1 })).body.list.map((row: object) => fill(commentItem, row))

test('a comment on an answer can be answered, and the reply stands beside it', async () => {
  // Takes the second answer, which must have a comment among the seeded data.
  const [, answer] = (await ask('/ask.php', { ac: 'info_reply_list', uid: 1, id: 50001, p: 1 })).body.list
  const [comment] = await commentsOn(answer.id)
  const target = answerTo(comment)
  expect(target).toMatchObject({ comment: answer.id, reply: comment.id })
  expect((await ask('/ask.php', { act: 'pubComment', uid: 1, aid: target.comment, content: '好的，多谢你', comment_reply_id: target.reply, comment_reply_uid: target.uid })).body).toMatchObject({ status: 'success' })
  expect(await commentsOn(answer.id)).toContainEqual(expect.objectContaining({ content: '好的，多谢你', reply_nickname: comment.nickname }))
})

test('all that is said on an answer can be answered, and is as much as is told', async () => {
  const answers = (await ask('/ask.php', { ac: 'info_reply_list', uid: 1, id: 50001, p: 1 })).body.list
  for (const { id, commentCount } of answers) {
    const said = (await commentsOn(id)).flatMap((comment: typeof commentItem) => [comment, ...comment.reply])
    // Comments and their replies are counted together, and one page holds at most ten. Whatever is
    // replied to, the target has to be the answer itself.
    expect(said.map((row: typeof commentItem) => answerTo(row).comment)).toEqual(Array(Math.min(10, commentCount)).fill(id))
  }
})

test('whoever is asked about a home hears of it, once', async () => {
  const heard = () => city.notices.where(({ userId, type, about }) => userId === 1 && type === 5 && about.title === '车位能一起卖吗？').map(({ text }) => text)
  const question = { act: 'pubAsk', uid: 4, content: '车位能一起卖吗？', touid: 1, esfid: 10023 }
  // The answer to the first one may have got lost.
  for (let i = 0; i < 2; i++) expect((await ask('/ask.php', question)).body.status).toBe('success')
  // Two requests went out, yet one notice is expected.
  expect(heard()).toEqual(['住在江边的鱼 邀请您回答问题'])
})

test('whoever has asked reads how often others have opened the question', async () => {
  const newest = async () => (await ask('/user.php', { ac: 'my_ask', type: 1, uid: 4 })).body.list[0]
  const { id, hits } = await newest()
  // User 4 asked the question, so only the visit of user 1 raises hits.
  for (const uid of [4, 1]) await ask('/ask.php', { ac: 'info', id, uid })
  expect(await newest()).toMatchObject({ id, hits: hits + 1 })
})

test('an answer and a comment that are sent again since no answer came stand once', async () => {
  const twice = async (fields: object) => {
    for (let i = 0; i < 2; i++) expect((await ask('/ask.php', { uid: 1, ...fields })).body.status).toBe('success')
  }
  await twice({ act: 'pubReply', aid: 50001, content: '层高三米六，都能进。' })
  const answers = (await ask('/ask.php', { ac: 'info_reply_list', uid: 1, id: 50001, p: 1 })).body.list.filter(({ content }: { content: string }) => content === '层高三米六，都能进。')
  expect(answers).toHaveLength(1)
  // The id comes from the answer just stored, so the comment count starts from nothing.
  await twice({ act: 'pubComment', aid: answers[0].id, content: '记下了' })
  expect(await commentsOn(answers[0].id)).toHaveLength(1)
})
