/*
 * Opens the floor plan page with canned replies, moves the clock with `settle`, and checks the
 * text shown, the requests sent and the address. Reading an analysis and having one written share
 * a path and differ in `ac` or `act`, so one reply key serves both. The typing runs on a timer of
 * 300 ms, which the waits in the tests are measured by.
 */
import { expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'
import { phone, silence } from '@/testing/phone'

// The test's document is too simple for the sanitiser, which has its own test in a browser.
vi.mock('dompurify', () => ({ default: { sanitize: (html: string) => document.createRange().createContextualFragment(html) } }))

/**
 * Answers the read with `ac` and the writing with `act` alike; a test that needs them to differ
 * gives a function that looks at `act`.
 */
const READ = '/house_units.php aipingce'
const agents = [{ nickname: '林雨桐', phone: '', chaturl: '/pagesE/chat/chats?uid=3&ctype=1' }]

/**
 * The user is stored before the page opens; `uid: 0` stands for nobody logged in.
 */
function open(replies: typeof phone.replies, user = { uid: 1, user_group: 3 }) {
  localStorage.loginUser = JSON.stringify(user)
  return openPage('/pagesA/index/units_ai?units_id=7&frms=list', replies)
}

test('a stored analysis is typed line by line, and the consultants come with its end', async () => {
  const page = await open({ [READ]: { pingce_ai_md: '甲\n\n  \n乙\n丙', agents } })
  expect(page.text()).toContain('AI正在解析中...')
  expect(page.find('.answer')).toBeNull()
  await page.settle(300)
  expect(page.find('.rich-text')?.textContent?.trim()).toBe('甲')
  // Blank lines are dropped, so three are left, typed at 300, 600 and 900 ms. The tick at 1200 ms
  // finds none left and ends the typing, which is why the consultants are still missing here.
  await page.settle(600)
  expect(page.find('.rich-text')?.textContent?.replace(/\s/g, '')).toBe('甲乙丙')
  expect(page.text()).not.toContain('林雨桐')
  await page.settle(300)
  expect(page.text()).toContain('AI已完成户型解析')
  expect(page.text()).toContain('林雨桐')
  expect(page.asked(READ)).toHaveLength(1)
})

test('an analysis that nobody has is written, which may take minutes, and asked for again after a failure', async () => {
  // Consultants alone make the reply count as found; with no stored text the page then sends the
  // `act` request, which stays unanswered.
  const page = await open({ [READ]: ({ act }: Record<string, unknown>) => (act ? silence : { agents }) })
  await page.settle(240_000)
  expect(page.text()).toContain('AI正在思考,请稍候...')
  // 240 s and 60 s make 300 s: the request must still be waiting after the first and given up by
  // the second.
  await page.settle(60_000)
  expect(page.text()).toContain('服务出现错误,请稍候再试')
  // A success without text counts as a failure too, so the message stays and can be tapped again.
  phone.replies[READ] = { status: 'success', data_md: '' }
  await page.tap('服务出现错误,请稍候再试')
  expect(page.text()).toContain('服务出现错误,请稍候再试')
  phone.replies[READ] = { status: 'success', data_md: '甲' }
  await page.tap('服务出现错误,请稍候再试')
  await page.settle(300)
  expect(page.find('.rich-text')?.textContent?.trim()).toBe('甲')
  // One read, then three requests to write: the one on opening and one for each of the two taps.
  expect(page.asked(READ)).toMatchObject([{ ac: 'aipingce', units_id: '7' }, { act: 'aipingce', units_id: '7' }, { act: 'aipingce' }, { act: 'aipingce' }])
})

test('an answer without a plan has nothing written, and is left', async () => {
  const page = await open({ [READ]: {} })
  expect([page.toasts(), page.asked(READ).length]).toEqual([['内容不存在或已删除'], 1])
  await page.settle(1500)
  expect(page.address()).toBe('/pages/index/index')
})

test('a poster is made once, and a failure opens nothing', async () => {
  const page = await open({ [READ]: { pingce_ai_md: '甲' }, '/house_units.php aiPoster': { ai_poster: '' } })
  const share = '.bottom-bar button'
  await page.tap(share)
  expect(page.toasts()).toEqual(['生成海报失败,请稍后重试!'])
  expect(page.find('.plan-poster')).toBeNull()
  phone.replies['/house_units.php aiPoster'] = { ai_poster: '/p.png' }
  await page.tap(share)
  await page.tap('.plan-poster .shut')
  await page.settle(300)
  await page.tap(share)
  expect(page.find('.plan-poster img')?.getAttribute('src')).toBe('/p.png')
  // Three taps make two requests: the failed one isn't kept, the poster that was made is shown
  // again.
  expect(page.asked('/house_units.php aiPoster')).toHaveLength(2)
})

test('somebody who isn\'t logged in is asked to, and nothing is loaded', async () => {
  const page = await open({}, { uid: 0, user_group: 0 })
  expect(phone.questions).toMatchObject([{ title: '提示', content: '该功能需要登录之后才能使用,是否立即登录?' }])
  expect(page.asked(READ)).toEqual([])
  expect(decodeURIComponent(page.address())).toContain('gourl=/pagesA/index/units_ai?units_id=7')
})
