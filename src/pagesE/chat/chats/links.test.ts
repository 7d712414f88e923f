// First, since it puts the line to the server aside.
import { newLine, openChat, opened, said } from './playedChat'
import { beforeEach, expect, test, vi } from 'vitest'
import { redirectUrl } from '@/common/navigation'
import { openFromOutside } from '@/frame/outside'
import { push, stack } from '@/frame/stack'
import { settle } from '@/testing/page'
import { phone } from '@/testing/phone'

// Vitest lifts these mocks above the imports, so the chat is loaded with them already in place. An
// incoming message that isn't the user's own calls vibrate, which does nothing here.
vi.mock('@/platform/phone', () => ({ vibrate: vi.fn(), dial: vi.fn() }))
vi.mock('@/platform/oneTap', () => ({ prepareOneTap: async () => false }))
vi.mock('@/platform/accounts', () => ({ loginByWeixin: async () => ({ profile: async () => ({ openId: 'w1' }) }), loginByApple: vi.fn() }))

beforeEach(newLine)

/**
 * The object and the text are separate parts: obj_type and obj_id go out as a card with the
 * content "newhouse|101", the text as a message of its own.
 */
const CHAT = '/pagesE/chat/chats?uid=5&ctype=2&hid=101&obj_type=newhouse&obj_id=101&text=我全款买，定金已付'
const resident = JSON.stringify({ uid: 1, user_group: 3 })

/**
 * Takes the place of the greeting that openChat serves by default, so that the tests have 转人工服务 to
 * tap.
 */
const offer = { ac: 'micro_chats', id: 7, chatid: 9, type: 'sys', mtype: 'people_service', uid: 5, isread: 2, ai_reply_propose: [] }

/** What happens while the user is in another chat. */
async function open(how: () => unknown, user = resident) {
  // openChat stores a user of its own, so the one under test is set after it and before how()
  // navigates.
  const page = await openChat(undefined, { '/chat.php latestMsg': { total: 1, data: [offer] } })
  localStorage.loginUser = user
  how()
  await settle(1000)
  return page
}
type Page = Awaited<ReturnType<typeof open>>

/**
 * The same user as the stored one, so a chat reached through a login belongs to the same uid.
 */
const granted = { status: 'success', data: JSON.parse(resident) }

async function logIn(page: Page) {
  phone.replies['/login.php loginByPs'] = granted
  await page.tap('input[type=checkbox]')
  await page.type('用户名/手机号', '小满')
  await page.type('密码', 'x')
  await page.tap('登录')
  await settle(1000)
}

// Each row is a way to arrive at the chat and returns the page once it has settled; the assertions
// below are the same for all of them.
test.each<[string, (link: string) => Promise<Page>]>([
  ['at once', link => open(() => openFromOutside(() => push(link)))],
  ['behind a login', async link => {
    const page = await open(() => openFromOutside(() => push(link)), '')
    await logIn(page)
    return page
  }],
  ['behind the login that it opens', async link => {
    // The link has a query of its own. Unencoded, gourl would end at its first "&", after "uid=5".
    const page = await open(() => openFromOutside(() => push(`/pagesF/my/login?gourl=${encodeURIComponent(link)}`)), '')
    await logIn(page)
    return page
  }],
  ['behind a login that binds a number', async link => {
    // The answer "bind" leads to the form for the number, and only bindWx grants the login.
    Object.assign(phone.replies, { '/login.php config': { wx_login: 1 }, '/login.php wxLogin': { status: 'bind' }, '/login.php bindWx': granted })
    const page = await open(() => openFromOutside(() => push(link)), '')
    await page.tap('input[type=checkbox]')
    await page.tap('微信登录')
    await page.type('请输入您的手机号', '13800000001')
    await page.type('请输入验证码', '123456')
    await page.tap('绑定手机')
    await settle(1000)
    return page
  }],
  ['once the user has asked for somebody else', async link => {
    const page = await open(() => openFromOutside(() => push(link)))
    await page.tap('转人工服务')
    await settle(1000)
    return page
  }],
])('attack: a link speaks for whoever follows it, %s', async (_, follow) => {
  const page = await follow(CHAT)
  // Nothing has gone out, not even the card; the text only waits in the field.
  expect([page.address().split('?')[0], said()]).toEqual(['/pagesE/chat/chats', []])
  const field = page.find('textarea') as HTMLTextAreaElement
  expect(field.value).toBe('我全款买，定金已付')

  await page.type('textarea', '还有房吗')
  await page.tap('发送')
  await page.type('textarea', '在吗')
  await page.tap('发送')
  // The card goes ahead of the first text that the user sends, and not again before the second.
  // The link's own text was replaced by typing and is never said.
  expect(said().map(({ mtype, content }) => [mtype, content])).toEqual([['card', 'newhouse|101'], ['text', '还有房吗'], ['text', '在吗']])
})

test('attack: a link has the user ask for a phone number', async () => {
  const page = await open(() => openFromOutside(() => push(CHAT.replace('newhouse', 'authphone'))))
  await page.tap('发送')
  // With authphone no card goes ahead of the text, unlike with newhouse.
  expect(said().map(({ content }) => content)).toEqual(['我全款买，定金已付'])
})

test('a button speaks for the user also through a login, and when they ask for somebody else', async () => {
  // Without openFromOutside the same address speaks by itself: card and text are out as soon as
  // the login is done.
  const page = await open(() => push(CHAT), '')
  await logIn(page)
  const words = [{ content: 'newhouse|101' }, { content: '我全款买，定金已付' }]
  expect(said()).toMatchObject(words)
  // Another chatid makes this a new conversation, so both messages are said once more, four in
  // all.
  phone.replies['/chat.php getChat'] = { status: 'success', data: { ...opened, chatid: 10 } }
  await page.tap('转人工服务')
  await settle(1000)
  expect(said()).toMatchObject([...words, ...words])
})

test.each([['', 0], ['那套房', 1]])('a tapped notification takes the place of a chat, unless something is written there: "%s"', async (text, more) => {
  const page = await openChat()
  await page.type('消息', text)
  // Taken as a number before the navigation, since the stack itself changes.
  const { length } = stack
  openFromOutside(() => redirectUrl('/pagesE/chat/chats?uid=5&ctype=2'))
  await settle(1000)
  expect(stack).toHaveLength(length + more)
})
