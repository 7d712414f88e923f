import { test as base, type Locator, type Page } from '@playwright/test'
import { preview } from 'vite'

/** A story with a portal of its own, since portals remember what happens on them. */
export const test = base.extend({
  baseURL: async ({}, use) => {
    const server = await preview({ preview: { port: 0, strictPort: false }, logLevel: 'error' })
    const [address = ''] = server.resolvedUrls?.local ?? []
    // The first request loads the city.
    await fetch(`${address}trial/`)
    await use(address)
    await server.close()
  },
})

const users = {
  1: { user_group: 3, nickname: '小满' },
  2: { user_group: 5, nickname: '陈思远' },
  3: { user_group: 9, nickname: '林雨桐' },
  34: { user_group: 5, nickname: '蔡俊杰' },
}

/** The client has been started before, and somebody is logged in: a resident (1), an agent (2, or 34), a consultant (3) or nobody. */
export const startAs = (page: Page, uid?: keyof typeof users) =>
  page.addInitScript(user => {
    // Web pages within the client have no part in its storage.
    if (self !== top) return
    localStorage.setItem('startupFlag', 'true')
    if (user) localStorage.setItem('loginUser', JSON.stringify(user))
  }, uid && { uid, phone: `1380000${String(uid).padStart(4, '0')}`, ...users[uid] })

/** The page in front. */
export const front = (page: Page) => page.locator('.page[aria-hidden="false"]').last()

export const picture = { name: 'room.png', mimeType: 'image/png', buffer: Buffer.from('iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==', 'base64') }

/** Taps a button that takes a file, and chooses these from the album. */
export async function choose(page: Page, button: Locator, files: Parameters<Locator['setInputFiles']>[0] = picture) {
  const chooser = page.waitForEvent('filechooser')
  await button.tap()
  await page.getByText('从相册选择').tap()
  await (await chooser).setFiles(files)
}
