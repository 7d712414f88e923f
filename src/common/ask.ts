import { errand } from '@/frame/errand'
import { showLoading } from '@/platform/toast'
import { lineHolds, type Fields, type UploadRequest } from '@/platform/http'
import { settings } from '@/settings'
import { doRequest } from './api'
import { requestExtraParam } from './device'
import { fill, isRecord } from './fill'
import { loginUid } from './loginUser'
import { uploadService } from './upload'

export interface AskOptions {
  /** A busy mark with this text from now until the answer or the failure. */
  busy?: string
  /** The page can't be touched under the busy mark, but for its way back. */
  mask?: boolean
  /** A write whose fields name no operation, or name it by `ac`. */
  post?: boolean
  /** The local address of a file that goes along. Such a request isn't signed. */
  file?: string
  /** How far it has come, and a way to stop it. */
  upload?: Pick<UploadRequest, 'onProgress' | 'signal'>
  /** It counts as failed after so many ms: a write after a minute, since its form waits for it, all others after half an hour. */
  timeout?: number
}

/** How long a form waits for a portal that is silent, in ms. */
const PATIENCE = 60_000
/** For a write whose answer an AI writes or draws first. */
export const fromAi = { timeout: 300_000 }
/** For what is asked every few seconds: questions to a silent portal would pile up, and a browser sends only six at a time. */
export const polled = { timeout: 15_000 }

/** An empty record is an empty list to the server; only a write has to tell how it went. */
function fits(shape: unknown, body: unknown, post: boolean) {
  if (Array.isArray(shape)) return Array.isArray(body) || (isRecord(body) && !('status' in body))
  return isRecord(shape) ? isRecord(body) || (!post && Array.isArray(body) && !body.length) : typeof body !== 'object'
}

function send<T>(url: string, data: Fields, shape: T, { post, file, timeout, upload }: AskOptions): Promise<T | undefined> {
  if (file) {
    const fields = { ...data, ...requestExtraParam() }
    return uploadService
      .uploadImg(settings.serverUrl + url, file, fields, (body, status) => (status === 200 ? fill(shape, body) : undefined), undefined, upload)
      .catch(() => undefined)
  }
  return new Promise(resolve =>
    doRequest({
      url,
      data: { ...data },
      method: post ? 'POST' : 'GET',
      timeout: timeout ?? (post ? PATIENCE : undefined),
      success({ statusCode, data: body }) {
        const isReply = statusCode === 200 && fits(shape, body, Boolean(post))
        if (isReply && !(isRecord(body) && body.status === 'error')) lineHolds()
        resolve(isReply ? fill(shape, body) : undefined)
      },
      fail: () => resolve(undefined),
    }),
  )
}

/**
 * Asks the portal: a read when the fields have an `ac`, a write when they have an `act`. `shape` tells what the reply is
 * made of, as a record of defaults; the reply comes filled by it. A reply whose `status` isn't "success" is an answer.
 * Whatever isn't a reply of that kind, an error page for one, is a failed request and gives nothing. What follows the answer
 * opens nothing over another page than the one that asked. The user's `uid` goes along, unless the fields name another one; `uid: undefined` sends none.
 */
export async function ask<T>(url: string, data: Fields, shape: T, { busy, mask, post = 'act' in data, file, timeout, upload }: AskOptions = {}) {
  const goOn = errand({ ofWrite: post })
  const hide = busy === undefined ? undefined : showLoading(busy, { mask })
  const reply = await send(url, { uid: loginUid(), ...data }, shape, { post, file, timeout, upload })
  goOn()
  hide?.()
  return reply
}

/** The reply of an operation that only tells how it went. */
export const outcome = { status: '', message: '' }
