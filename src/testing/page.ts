// First, since it puts the phone's part of the client aside.
import { ownPages, phone } from './phone'
import { createApp, defineComponent, h, nextTick, type App } from 'vue'
import { afterEach, vi } from 'vitest'
import { pressBackKey } from '@/common/navigation'
import { anywhere } from '@/frame/errand'
import { isDrawing } from '@/frame/steps'
import { pageAddress, relaunch, stack, switchTab, tabs, topPage } from '@/frame/stack'

let app: App | undefined

export function closePages() {
  app?.unmount()
  app = undefined
  for (const page of [...stack, ...tabs]) page.events.emit('unload')
  document.body.innerHTML = ''
  stack.splice(0)
  tabs.splice(0)
  ownPages.clear()
}

afterEach(closePages)

/** Lets everything happen that is due: replies, lazy code, drawing. */
export async function settle(ms = 0) {
  for (let round = 0; round < 4; round++) {
    await vi.dynamicImportSettled()
    await vi.advanceTimersByTimeAsync(round ? 0 : ms)
    await nextTick()
    while (isDrawing()) await new Promise(requestAnimationFrame)
  }
}

/** Locks the phone, or puts another app in front, until the function that it gives brings the client back. */
export function lockPhone() {
  const locked = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  return async () => {
    locked.mockRestore()
    topPage()?.events.emit('show')
    await settle()
  }
}

const pageElement = () => [...document.querySelectorAll<HTMLElement>(`#phone .page[data-route="${topPage()?.route}"]`)].at(-1) ?? document.body

/** The innermost element that shows a text, the last of several, or the first one that a selector finds. */
function find(what: string, within: ParentNode = pageElement()) {
  const isSelector = /^[.#[]|^(button|form|header|img|input|svg|textarea|video)\b/.test(what)
  if (isSelector) return within.querySelector<HTMLElement>(what)
  const showing = [...within.querySelectorAll<HTMLElement>('*')].filter(el => el.textContent?.trim() === what || el.getAttribute('aria-label') === what)
  return showing.at(-1) ?? [...within.querySelectorAll<HTMLElement>('*')].filter(el => el.textContent?.includes(what)).at(-1) ?? null
}

function must(what: string) {
  const element = find(what)
  if (!element) throw new Error(`"${what}" isn't on ${topPage()?.route}:\n${pageElement().textContent}`)
  return element
}

/**
 * Opens a page of the client by its address. `replies` tells what the portal answers, by script and operation:
 * `{ '/ask.php list': { list: [], total_page: 1 } }`; a function gets the request's fields.
 */
export async function openPage(address: string, replies: typeof phone.replies = {}) {
  Object.assign(phone.replies, replies)
  if (!app) {
    const { default: Client } = await import('@/App.vue')
    app = createApp(Client)
    app.mount(document.body.appendChild(document.createElement('div')))
  }
  // What comes back late for the page of another test doesn't hinder it.
  if (!anywhere(() => switchTab(address) || relaunch(address))) throw new Error(`${address} has no line in src/routes.ts`)
  await topPage()?.ready
  await settle()

  return {
    phone,
    settle,
    /** The text of the page on top. */
    text: () => pageElement().textContent ?? '',
    find: (what: string) => find(what),
    all: (selector: string) => [...pageElement().querySelectorAll<HTMLElement>(selector)],
    /** Touches what shows this text or has this label, the last of several, or what fits this selector. */
    async tap(what: string | HTMLElement) {
      const element = typeof what === 'string' ? must(what) : what
      element.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }))
      await settle()
    },
    /** Types into a field, found by selector or by its hint. */
    async type(field: string, text: string) {
      const input = pageElement().querySelector<HTMLInputElement>(`[placeholder="${field}"]`) ?? must(field)
      Object.assign(input, { value: text })
      input.dispatchEvent(new Event('input', { bubbles: true }))
      await settle()
    },
    /** The keyboard's search or send key. */
    async enter(field: string) {
      const input = pageElement().querySelector<HTMLInputElement>(`[placeholder="${field}"]`) ?? must(field)
      const sends = input.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true }))
      input.dispatchEvent(new KeyboardEvent('keyup', { key: 'Enter', bubbles: true }))
      if (sends) input.closest('form')?.dispatchEvent(new Event('submit', { bubbles: true, cancelable: true }))
      await settle()
    },
    /** Scrolls the page, or the part of it that scrolls by itself, to its end. */
    async scrollToBottom(part?: string) {
      if (part) {
        const area = must(part)
        // Nothing has a size here: another height is another bottom.
        Object.defineProperty(area, 'scrollHeight', { value: area.scrollHeight + 1, configurable: true })
        area.dispatchEvent(new Event('scroll'))
      } else topPage()?.events.emit('bottom')
      await settle()
    },
    async scroll(scrollTop: number) {
      topPage()?.events.emit('scroll', { scrollTop })
      await settle()
    },
    async pullDown() {
      topPage()?.events.emit('pullDown')
      await settle()
    },
    /** The phone's back key. */
    async back() {
      pressBackKey()
      await settle()
    },
    /** The address of the page on top. */
    address: () => pageAddress(topPage()!),
    /** The requests to one operation, by their fields, which are texts as they go out. */
    asked: (operation: string) => phone.requests.filter(sent => sent.operation === operation).map(sent => sent.fields),
    toasts: () => phone.toasts.map(toast => toast.message),
  }
}

/** Opens a page that holds nothing but what `setup` makes, to try a composable or a widget; gives the page and that. */
export async function openWith<T extends object>(setup: () => T, { view, replies, address = '/pagesD/index/topic_index' }: { view?: (made: T) => unknown; replies?: typeof phone.replies; address?: string } = {}) {
  let made: T | undefined
  const component = defineComponent(() => {
    const own = (made = setup())
    return () => h('div', [view?.(own)] as never)
  })
  ownPages.set(address.slice(1).split('?')[0] ?? '', component)
  const page = await openPage(address, replies)
  if (!made) throw new Error('The page has not been set up')
  return { page, made }
}
