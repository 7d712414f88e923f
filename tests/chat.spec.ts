/*
 * Lets residents, agents and consultants write to each other in browser contexts of their own, and
 * checks what each sees: the message, its mark as read or on its way, and whether it lies in view.
 * Every test opens its chats with `openChat`, most send with `write`, and `last` finds the newest
 * message of the page in front. People who talk in one test share its portal, so what one sends
 * reaches the other through it.
 */
import { expect, type Browser, type Page } from '@playwright/test'
import { front, startAs, test } from './client'

// Chromium plays a made-up sound into the microphone, grants it without asking, and lets sound
// play without a touch. The voice message depends on all three, since no person is there to speak
// or to agree.
test.use({
  launchOptions: { executablePath: process.env.CHROMIUM, args: ['--disable-gpu', '--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream', '--autoplay-policy=no-user-gesture-required'] },
})

/** Opens the chat of the trial resident (1) and the trial consultant (3), or another one. */
async function openChat(browser: Browser, uid: 1 | 2 | 3, chat = 'chatid=1&ctype=2') {
  // A context has its own storage, and `startAs` keeps the login there. Two people in one context
  // would overwrite each other's login.
  const context = await browser.newContext({ permissions: ['microphone'] })
  const page = await context.newPage()
  await startAs(page, uid)
  // An iPhone may have no codecs for sound.
  await page.addInitScript(() => ['AudioDecoder', 'AudioEncoder', 'AudioData'].forEach(name => Reflect.deleteProperty(window, name)))
  await page.goto(`/#/pagesE/chat/chats?${chat}`)
  // Returning only once a message is shown means that the chat has loaded its history, so a caller
  // can write or measure at once.
  await expect(page.locator('.said').last()).toBeVisible()
  return page
}

/**
 * Returns as soon as the button is clicked, not when the message has arrived. Callers wait for it
 * with `last` on the side they care about.
 */
async function write(page: Page, text: string) {
  await page.getByRole('textbox', { name: '消息' }).fill(text)
  await page.getByRole('button', { name: '发送', exact: true }).click()
}

/**
 * A locator is looked up again at each use, so this follows the conversation as messages come in.
 * It keeps to the page in front because a second chat may lie beneath it.
 */
const last = (page: Page) => front(page).locator('.said').last()

test('two people talk by text, picture and voice until both have read everything', async ({ browser }) => {
  const [resident, consultant] = await Promise.all([openChat(browser, 1), openChat(browser, 3)])
  // `Date.now()` has 13 digits, which is what `slice(-13)` compares below. The whole text can't be
  // compared, as [微笑] is shown as a picture.
  const words = `周六见[微笑]${Date.now()}`
  await write(resident, words)
  await expect(last(consultant)).toContainText(words.slice(-13))
  await expect(last(consultant).locator('img[src*="emoji/100"]')).toBeVisible()
  await expect(last(resident).getByLabel('已读')).toBeVisible()

  await consultant.getByRole('button', { name: '更多' }).click()
  // The wait begins before the click and is awaited after it. Begun later, it could miss the
  // chooser.
  const chooser = consultant.waitForEvent('filechooser')
  await consultant.getByRole('button', { name: '相册' }).click()
  await (await chooser).setFiles('public/static/img/gt.jpg')
  await expect(last(resident).getByRole('button', { name: '查看图片' })).toBeVisible()
  await expect(last(consultant).getByLabel('已读')).toBeVisible()

  await resident.getByRole('button', { name: '语音', exact: true }).click()
  await resident.getByRole('button', { name: '按住 说话' }).hover()
  await resident.mouse.down()
  await expect(resident.getByText('手指上滑 取消发送')).toBeVisible()
  // The button is held for two and a half seconds, so the message has a length to show. The
  // pattern below takes any length under ten seconds, such as 00:02.
  await resident.waitForTimeout(2500)
  await resident.mouse.up()
  const voice = last(consultant).getByRole('button', { name: /语音 00:0\d/ })
  await expect(voice).toBeVisible()
  await voice.click()
  await expect(voice).toHaveClass(/playing/)
  // The mark of playing goes when the sound has ended, which takes as long as the recording; hence
  // the longer limit.
  await expect(voice).not.toHaveClass(/playing/, { timeout: 15_000 })
  await expect(last(resident).getByLabel('已读')).toBeVisible()
})

test('a text that waits for the line shows that it is on its way', async ({ browser }) => {
  const page = await openChat(browser, 1)
  await page.context().setOffline(true)
  await write(page, '在电梯里')
  // Turned, a mark without any width counts as visible.
  await expect(page.getByLabel('发送中')).not.toHaveCSS('width', '0px')
  // Nothing is touched after this: the waiting text has to go out by itself once the line is back.
  await page.context().setOffline(false)
  await expect(page.getByLabel('发送中')).toHaveCount(0)
})

test('a word that the keyboard is still putting together goes out, too', async ({ browser }) => {
  const page = await openChat(browser, 1)
  const keyboard = await page.context().newCDPSession(page)
  const field = page.getByRole('textbox', { name: '消息' })
  await field.focus()
  // This leaves OK as an unfinished composition with the caret behind it, as a phone's keyboard
  // does before a word is accepted. `fill` would put in finished text and never reach this case.
  await keyboard.send('Input.imeSetComposition', { text: 'OK', selectionStart: 2, selectionEnd: 2 })
  await expect(field).toHaveValue('OK')
  await page.getByRole('button', { name: '发送', exact: true }).click()
  await expect(page.locator('.said.own').last()).toContainText('OK')
  await expect(field).toHaveValue('')
  // If the field lost the focus on sending, a phone would put its keyboard away after each
  // message.
  await expect(field).toBeFocused()
})

test('the last message stays in view when the keyboard comes, and the drawer takes its place', async ({ browser }) => {
  const page = await openChat(browser, 1)
  // Both in one go: somebody may write meanwhile.
  const gap = () =>
    page.evaluate(() => {
      // Both edges are measured from the top of the viewport, so their difference stays the same
      // when its height changes, as long as the message moves along with the input.
      const [message, input] = [[...document.querySelectorAll('.said')].at(-1), document.querySelector('.input')].map(part => part!.getBoundingClientRect())
      return Math.round(input!.top - message!.bottom)
    })
  const before = await gap()
  await page.getByRole('textbox', { name: '消息' }).click()
  // The keyboard is played by a lower viewport: 512 instead of 812 pixels leaves 300 for it.
  // Giving them back after the drawer is opened stands for the keyboard going away.
  await page.setViewportSize({ width: 375, height: 512 })
  await expect.poll(gap).toBe(before)
  await page.getByRole('button', { name: '表情' }).click()
  await page.setViewportSize({ width: 375, height: 812 })
  await expect(page.getByRole('button', { name: '[微笑]' })).toBeVisible()
  await expect.poll(gap).toBe(before)
})

test('who has read further up sees what is said, also several at once or while another page lay over the chat', async ({ browser }) => {
  const [resident, consultant] = await Promise.all([openChat(browser, 1), openChat(browser, 3)])
  await resident.emulateMedia({ reducedMotion: 'no-preference' })
  /** Once the list has come to its end, what lies there is no longer drawn. */
  async function readOlder(px = 600) {
    await resident.waitForTimeout(1200)
    // The list counts from its newest end: 0 is the last message, and older ones lie at negative
    // offsets. So 600 becomes -600, which is 600 pixels further up.
    await resident.getByRole('log').evaluate((list, top) => list.scrollTo(0, top), -px)
    await resident.waitForTimeout(300)
  }
  // Each message is five lines high, which gives the list enough length to scroll 4000 pixels up.
  // The number tells when the thirtieth has arrived.
  for (let count = 1; count <= 30; count++) await write(consultant, `第${count}条\n\n\n\n。`)
  await expect(last(resident)).toContainText('第30条')

  await readOlder(4000)
  await write(consultant, '您看到哪儿了')
  await expect(last(resident)).toContainText('您看到哪儿了')
  await resident.waitForTimeout(1500)
  // A ratio of 1 asks for the whole message; without it a single visible edge would do.
  await expect(last(resident)).toBeInViewport({ ratio: 1 })

  await readOlder()
  for (const text of ['甲', '乙', '丙', '丁']) await write(consultant, text)
  await expect(last(resident)).toContainText('丁')
  await expect(last(resident)).toBeInViewport({ ratio: 1 })

  await readOlder()
  await resident.getByRole('button', { name: '主页' }).tap()
  await expect(resident).not.toHaveURL(/chats/)
  for (const text of ['还在看吗', '周六见']) {
    await write(consultant, text)
    // The pause lets the messages arrive one by one while the chat is covered, unlike the four
    // above that follow each other at once.
    await resident.waitForTimeout(500)
  }
  await resident.goBack()
  await expect(last(resident)).toContainText('周六见')
  await expect(last(resident)).toBeInViewport({ ratio: 1 })

  // Another page with the same chat hears what this one misses.
  await readOlder()
  await resident.getByRole('button', { name: '主页' }).tap()
  await front(resident).getByRole('button', { name: '微聊' }).tap()
  await expect(last(resident)).toContainText('周六见')
  await write(consultant, '售楼处门口')
  await expect(last(resident)).toContainText('售楼处门口')
  // The first step back leaves the second chat for the page it was opened from, the next one
  // uncovers the first chat again.
  await resident.goBack()
  await resident.goBack()
  await expect(last(resident)).toBeInViewport({ ratio: 1 })

  await readOlder()
  await resident.context().setOffline(true)
  await write(resident, '在电梯里')
  // One's own message must come into view even though it has not reached the portal yet.
  await expect(resident.getByLabel('发送中')).toBeInViewport()
})

test('an agent finds one of the own homes and sends it', async ({ browser }) => {
  const page = await openChat(browser, 2, 'chatid=2&ctype=1')
  await page.getByRole('button', { name: '我的房源' }).tap()
  const homes = page.getByRole('dialog', { name: '我的房源' })
  await expect(homes.getByRole('heading').first()).toBeVisible()
  // The list makes room for the keyboard, and takes it back: what is touched stays where it is until then.
  await homes.getByPlaceholder('请输入关键字').tap()
  await homes.getByPlaceholder('请输入关键字').fill('东湖')
  await page.waitForTimeout(500)
  await homes.getByRole('button', { name: '搜索' }).tap()
  await expect(homes.getByRole('heading').first()).toContainText('东湖')
  await homes.getByRole('button', { name: /^发送 .*东湖/ }).first().tap()
  await expect(last(page)).toContainText('东湖')

  // A touch beside the drawer lowers it, and opens what was touched.
  await page.getByRole('button', { name: '表情' }).tap()
  await expect(page.getByRole('button', { name: '[微笑]' })).toBeVisible()
  await page.waitForTimeout(300)
  // Measured only after the pause, when the drawer has come to rest and the message no longer
  // moves.
  const card = (await last(page).getByText('查看房源').boundingBox())!
  const finger = await page.context().newCDPSession(page)
  // The finger goes down and up at a fixed point, 100 milliseconds apart, so the drawer can begin
  // to lower in between. The touch must still count for the card it began on.
  await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: card.x + 20, y: card.y + 8 }] })
  await page.waitForTimeout(100)
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await expect(page).toHaveURL(/esf_detail/)
})
