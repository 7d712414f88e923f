import { appConfig } from '../appConfig'
import { localFile } from './localFile'
import { emitter } from '../frame/emitter'
import { parsed } from './json'

const { networkTimeout } = appConfig

export type Fields = Record<string, unknown>

export interface HttpRequest {
  url: string
  method?: string
  data?: Fields
  header?: Record<string, string>
  timeout?: number
}

export interface HttpResponse {
  statusCode: number
  /** The parsed body when it is JSON, otherwise its text. */
  data: unknown
}

/** How a field is written on the wire: a record or a list as JSON text, a missing value not at all. */
export function wireFields(data: Fields = {}) {
  return Object.entries(data)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]): [string, string] => [name, value === null ? '' : typeof value === 'object' ? JSON.stringify(value) : String(value)])
}

/** `back`: the phone has found a network again, or an answer comes after a request that had none. */
export const network = emitter<{ back: void }>()
window.addEventListener('online', () => network.emit('back'))
let isCut = false

/**
 * Called with each good answer. No other says that the line is back: where only some requests get through, what failed would be
 * asked for again without end.
 */
export function lineHolds() {
  if (!isCut) return
  isCut = false
  network.emit('back')
}

const turns: (() => void)[] = []
const nextTurn = new MessageChannel()
nextTurn.port1.onmessage = () => turns.shift()?.()
/** Safari hands out several answers at once. Each gets a turn of its own, or what follows one would run for the page that another is for. */
const ownTurn = () => new Promise<void>(go => {
  turns.push(go)
  nextTurn.port2.postMessage('')
})

/** Resolves for every response, whatever its status; rejects when none came. */
export async function request({ url, method = 'GET', data, header, timeout = networkTimeout.request }: HttpRequest): Promise<HttpResponse> {
  const fields = new URLSearchParams(wireFields(data)).toString()
  const inBody = method !== 'GET' && method !== 'HEAD'
  const address = inBody || !fields ? url : `${url}${url.includes('?') ? '&' : '?'}${fields}`
  const whole = async (): Promise<HttpResponse> => {
    const response = await fetch(address, { method, headers: header, body: inBody ? fields : undefined, signal: AbortSignal.timeout(timeout) })
    return { statusCode: response.status, data: parsed(await response.text()) }
  }
  return whole().finally(ownTurn).catch((error: unknown) => {
    isCut = true
    throw error
  })
}

export interface UploadRequest {
  url: string
  /** The local address of the file, as the picker gave it. */
  filePath: string
  name?: string
  formData?: Fields
  timeout?: number
  onProgress?: (percent: number) => void
  /** Ends it, which reads as a failure. */
  signal?: AbortSignal
}

/** One multipart request. The body stays text: its reader decides what it is. */
export async function uploadFile({ url, filePath, name = 'file', formData, timeout = networkTimeout.uploadFile, onProgress, signal }: UploadRequest) {
  const file = await localFile(filePath)
  const form = new FormData()
  for (const [field, value] of wireFields(formData)) form.append(field, value)
  form.append(name, file, file instanceof File ? file.name : `file.${file.type.split('/')[1] ?? 'bin'}`)
  return new Promise<HttpResponse>((resolve, reject) => {
    const sender = new XMLHttpRequest()
    sender.open('POST', url)
    sender.timeout = timeout
    sender.upload.onprogress = ({ loaded, total }) => onProgress?.(Math.round((loaded / total) * 100))
    sender.onload = () => resolve({ statusCode: sender.status, data: sender.responseText })
    sender.onerror = sender.ontimeout = sender.onabort = () => reject(new Error('upload failed'))
    if (signal?.aborted) return reject(new Error('upload stopped'))
    signal?.addEventListener('abort', () => sender.abort())
    sender.send(form)
  })
}

/** How long a file is there for whoever has fetched it, in ms: a few large ones would fill the phone's memory. */
const KEPT = 60_000

export interface Download {
  statusCode: number
  /** The local address of the file, for a minute. */
  tempFilePath: string
}

export async function downloadFile({
  url,
  timeout = networkTimeout.downloadFile,
  onProgress,
  signal,
}: Pick<UploadRequest, 'url' | 'timeout' | 'onProgress' | 'signal'>): Promise<Download> {
  const stop = new AbortController()
  for (const end of [AbortSignal.timeout(timeout), signal]) end?.addEventListener('abort', () => stop.abort())
  const response = await fetch(url, { signal: stop.signal })
  const total = Number(response.headers.get('content-length'))
  const parts: Uint8Array<ArrayBuffer>[] = []
  let got = 0
  for (let reader = response.body?.getReader(); reader;) {
    const { done, value } = await reader.read()
    if (done) break
    parts.push(value)
    got += value.length
    if (total) onProgress?.(Math.round((got / total) * 100))
  }
  const file = new Blob(parts, { type: response.headers.get('content-type') ?? '' })
  const tempFilePath = URL.createObjectURL(file)
  setTimeout(() => URL.revokeObjectURL(tempFilePath), KEPT)
  return { statusCode: response.status, tempFilePath }
}
