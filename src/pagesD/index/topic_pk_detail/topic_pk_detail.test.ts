/*
 * Plays a debate between sides 71 and 72 through voting, opinions, comments and the question for a
 * login. `open` prepares the replies, `sides` and `asked` read back what the page shows and has
 * requested, and tests change `phone.replies` between touches to let the same request fail, be
 * refused or succeed.
 */
import { beforeEach, expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

const info = { id: 7, name: '现房还是期房？', view1: 71, view2: 72, viewtext1: '现房踏实', viewtext2: '期房便宜', userCount: 10, pkPercent1: 60, pkPercent2: 40, pkTotal1: 6, pkTotal2: 4, mySupport: { vid: 0 } }
const opinion = (id: number) => ({ id, nickname: `作者${id}`, content: `观点${id}`, commentCount: '1', supportCount: '2' })
const VOTE = '/topic.php supportView'

/**
 * Gives an opinion the number of its side, so that the two columns can be told apart. Side 71 has
 * one page and side 72 two; `more` changes the debate, and `replies` override the prepared ones.
 */
const open = (more: object = {}, replies: typeof phone.replies = {}) =>
  openPage('/pagesD/index/topic_pk_detail?id=7', {
    '/topic.php detail_pk': { data: { ...info, ...more } },
    '/topic.php detail_pk_list': ({ vid }: { vid?: unknown }) => ({ data: { list: [opinion(Number(vid))], total_page: Number(vid) === 72 ? 2 : 1 } }),
    '/topic.php comment_list': { data: { list: [], total_page: 1 } },
    ...replies,
  })

type Page = Awaited<ReturnType<typeof open>>
/** What stands on each side: its rate, its supporters, and whether the user is for it. */
const sides = (page: Page) => page.all('.side').map(side => [side.querySelector('em')?.textContent, side.querySelector('p')?.textContent, side.querySelector('.mine') !== null])
const asked = (page: Page) => page.asked('/topic.php detail_pk_list').map(({ vid, p }) => `${vid} ${p}`)

beforeEach(() => (localStorage.loginUser = JSON.stringify({ uid: 7 })))

test('a vote moves the mark, the figures and the button for an opinion, also by a double touch; a refused or lost one changes nothing', async () => {
  const page = await open({}, { [VOTE]: noNetwork })
  const before = [['60%', '6人支持', false], ['40%', '4人支持', false]]
  await page.tap('期房便宜')
  phone.replies[VOTE] = { status: 'error', message: '话题已结束' }
  await page.tap('期房便宜')
  // The lost vote and the refused one each leave a toast, but neither the marks nor the figures
  // move, and there is no button for an opinion.
  expect([sides(page), page.toasts(), page.find('说说你支持的理由')]).toEqual([before, ['网络异常,请稍后重试!', '话题已结束'], null])

  phone.replies[VOTE] = { status: 'success', message: '支持成功', total1: 6, total2: 5, percent1: 55, percent2: 45 }
  await page.tap('期房便宜')
  expect(sides(page)).toEqual([['55%', '6人支持', false], ['45%', '5人支持', true]])
  expect(page.find('说说你支持的理由')?.closest('section')?.textContent).toContain('反方观点')
  await page.tap('期房便宜')
  expect(page.text()).toContain('参与 10')
  // Four touches make three requests: the lost, the refused and the accepted vote. The touch after
  // the accepted one sends nothing.
  expect(page.asked(VOTE)).toMatchObject(Array(3).fill({ tid: '7', vid: '72', uid: '7' }))
})

test('each column goes on by itself, and both begin anew after an opinion', async () => {
  const page = await open({ mySupport: { vid: 71 } }, { '/topic.php pubContent': { status: 'success', message: '发布成功' } })
  await page.scrollToBottom()
  await page.scrollToBottom()
  // Both scrolls together bring one more request, as side 71 ends with its first page and side 72
  // with its second.
  expect(asked(page)).toEqual(['71 1', '72 1', '72 2'])
  await page.tap('说说你支持的理由')
  await page.type('说说你的看法...', '看得见才放心')
  await page.tap('发布')
  await page.settle(1500)
  expect(page.asked('/topic.php pubContent')).toMatchObject([{ tid: '7', vid: '71', content: '看得见才放心' }])
  // Leaves out the three requests from before the opinion; both columns start from page 1 again.
  expect(asked(page).slice(3)).toEqual(['71 1', '72 1'])
})

test('a comment counts for its opinion', async () => {
  const page = await open({}, { '/topic.php pubComment': { status: 'success', message: '评论成功' } })
  const buttons = () => page.all('article [aria-label="评论"]')
  await page.tap(buttons()[1]!)
  await page.tap('回复：作者72')
  await page.type('.comment-box textarea', '说得有道理')
  await page.tap('发布')
  await page.settle(1600)
  // The second button belongs to opinion 72, whose count goes from 1 to 2 while that of 71 stays.
  expect([page.asked('/topic.php pubComment'), buttons().map(({ textContent }) => textContent)]).toMatchObject([[{ cid: '72', tid: '7' }], ['1', '2']])
})

test('somebody who is logged out is asked for the login', async () => {
  localStorage.removeItem('loginUser')
  const page = await open()
  await page.tap('现房踏实')
  expect([phone.questions.at(-1)?.content, page.asked(VOTE)]).toEqual(['登录之后才能参与,是否立即登录?', []])
})
