import { expect, test, vi } from 'vitest'
import { openWith } from '@/testing/page'

const view = vi.hoisted(() => {
  const phone = Object.assign(new EventTarget(), { height: 812, offsetTop: 0, scale: 1 })
  vi.stubGlobal('visualViewport', phone)
  return phone
})

/** The page's box once the phone shows only this part of its window. */
async function boxWith(address: string, part: Partial<typeof view>) {
  vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(812)
  const { page } = await openWith(() => ({}), { address })
  Object.assign(view, { height: 812, offsetTop: 0, scale: 1 }, part)
  view.dispatchEvent(new Event('resize'))
  await page.settle()
  return document.querySelector<HTMLElement>('.page')?.style.inset
}

const keyboard = { height: 440, offsetTop: 120 }

test.each([
  ['a chat fits above the keyboard', '/pagesE/chat/chats', keyboard, '120px 0 252px'],
  ['a chat is whole without a keyboard', '/pagesE/chat/chats', {}, '0px 0 0px'],
  ['a chat is whole when somebody zooms in', '/pagesE/chat/chats', { ...keyboard, scale: 1.8 }, '0px 0 0px'],
  ['another page stays as it is', '/pagesF/my/login', keyboard, ''],
])('%s', async (_, address, part, inset) => expect(await boxWith(address, part)).toBe(inset))
