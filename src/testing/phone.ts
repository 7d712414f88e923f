import { vi } from 'vitest'
import type { Component } from 'vue'
import { forPage, mayOpen, mayTell } from '@/frame/errand'
import type { HttpRequest, HttpResponse, UploadRequest } from '@/platform/http'
import { topPage } from '@/frame/stackPage'
import { setStorage } from '@/platform/storage'

/** What a page said to the phone and to the portal, and what these answer. Empty again before each test. */
export interface Sent {
  /** The script and its operation: "/ask.php list". */
  operation: string
  method: string
  fields: Record<string, unknown>
}

type Reply = unknown | ((fields: Record<string, unknown>) => unknown)

const fresh = () => ({
  replies: {} as Record<string, Reply>,
  requests: [] as Sent[],
  uploads: [] as UploadRequest[],
  toasts: [] as { message: string; icon: string; duration: number }[],
  /** The questions asked, and whether the next ones are confirmed. */
  questions: [] as { title?: string; content?: string; confirmText?: string; cancelText?: string }[],
  confirms: true as boolean | ((question: { content?: string }) => boolean | Promise<boolean>),
  sheets: [] as string[][],
  chooses: -1,
  /** What the user takes from the album; without it the phone's own picker opens. */
  photos: undefined as string[] | undefined,
  /** The web page shown within the client: its address, a way to play its events, and the calls that it got. */
  webView: { src: '', emit: (() => {}) as (event: 'start' | 'load' | 'message', data?: unknown) => void, calls: [] as [name: string, argument: string][] },
})

export const phone = Object.defineProperties(fresh(), {
  loading: { get: () => topPage()?.busy.at(-1)?.text },
  number: { set: (number: string) => void setStorage('univerifyPhone', number) },
}) as ReturnType<typeof fresh> & {
  readonly loading?: string
  /** The number that it has given by one tap before. */
  number: string
}
export const resetPhone = () => void Object.assign(phone, fresh())

/** A request that never gets an answer from the portal, because there is no network. */
export const noNetwork = Symbol('no network')
/** An answer that isn't a reply, as a broken server gives. */
export const errorPage = Symbol('error page')
/** An answer that doesn't come; whoever waits only so long gets a failure then. */
export const silence = Symbol('silence')

/** An answer that comes when the test gives it: whoever is asked waits by `due`, until the function itself is called with it. */
export function late<Reply = unknown>() {
  let give = (_: Reply) => {}
  return Object.assign((reply: Reply) => give(reply), { due: () => new Promise<Reply>(resolve => (give = resolve)) })
}

async function answer({ url, method = 'GET', data = {}, timeout }: HttpRequest): Promise<HttpResponse> {
  const [path = '', query] = url.replace(/^https?:\/\/[^/]+/, '').split('?')
  const fields = { ...Object.fromEntries(new URLSearchParams(query)), ...data }
  const operation = [path, fields.ac ?? fields.act].filter(Boolean).join(' ')
  phone.requests.push({ operation, method, fields })
  const reply = phone.replies[operation]
  const body = typeof reply === 'function' ? await reply(fields) : reply
  if (body === noNetwork) throw new Error('no network')
  if (body === silence) return new Promise((_, fail) => timeout && setTimeout(fail, timeout, new Error('timeout')))
  if (body === errorPage) return { statusCode: 500, data: '<html>error</html>' }
  return { statusCode: 200, data: body === undefined ? { status: 'success' } : structuredClone(body) }
}

vi.mock('@/platform/http', async original => ({
  ...(await original<typeof import('@/platform/http')>()),
  request: answer,
  uploadFile: async (upload: UploadRequest) => {
    phone.uploads.push(upload)
    const { data } = await answer({ url: upload.url, method: 'POST', data: upload.formData })
    return { statusCode: 200, data: typeof data === 'string' ? data : JSON.stringify(data) }
  },
}))

/** Pages that a test brings itself, by route. */
export const ownPages = new Map<string, Component | Promise<Component>>()

vi.mock('@/pages', async original => {
  const pages = await original<typeof import('@/pages')>()
  return { ...pages, loadPage: (route: string) => ownPages.get(route) ?? pages.loadPage(route) }
})

vi.mock('@/platform/toast', async original => ({
  ...(await original<typeof import('@/platform/toast')>()),
  showToast: (message: string, { icon = 'none', duration = 1500 } = {}) => void (message && mayTell() && phone.toasts.push({ message, icon, duration })),
  hideToast: async () => {},
}))

vi.mock('@/platform/media', async original => {
  const media = await original<typeof import('@/platform/media')>()
  return {
    ...media,
    chooseImages: async (options: Parameters<typeof media.chooseImages>[0]) => phone.photos?.slice(0, options.count) ?? media.chooseImages(options),
    fileSize: async (path: string) => (phone.photos ? 1000 : media.fileSize(path)),
    compressImage: async (path: string, quality: number) => (phone.photos ? path : media.compressImage(path, quality)),
  }
})

vi.mock('@/platform/dialog', () => ({
  showModal: async (question: { content?: string; showCancel?: boolean }) => {
    if (!(question.showCancel === false ? mayTell() : mayOpen())) return false
    phone.questions.push(question)
    const answer = typeof phone.confirms === 'function' ? phone.confirms(question) : phone.confirms
    return await forPage(Promise.resolve(answer))
  },
  showActionSheet: async (items: string[]) => {
    phone.sheets.push(items)
    return phone.chooses
  },
}))

/** It would be fetched from a server. */
vi.mock('@/common/displayFont', () => ({ loadDisplayFont: async () => {} }))

vi.mock('@/platform/WebView.vue', async () => {
  const { defineComponent } = await import('vue')
  const view = defineComponent({
    props: ['src', 'scalable'],
    emits: ['start', 'load', 'message'],
    setup({ src }, { emit, expose }) {
      phone.webView = { src, emit, calls: [] }
      expose({ call: (...call: [string, string]) => phone.webView.calls.push(call) })
      return () => null
    },
  })
  return { default: view }
})
