import { forPage, mayOpen } from '@/frame/errand'
import { uploadFile, type Fields, type UploadRequest } from '@/platform/http'
import { settings } from '@/settings'
import { appFields } from './api'
import { isRecord } from './fill'
import { loginUid } from './loginUser'
import { confirmed, showToastNone } from './messages'

export type UploadReply = Record<string, unknown>

/** The record in an upload's reply, which may begin with a byte-order mark. */
function readReply(body: unknown) {
  const reply: unknown = typeof body === 'string' ? JSON.parse(body.replaceAll('\uFEFF', '').trim()) : body
  if (!isRecord(reply)) throw new Error('not a record')
  return reply
}

/** The record in the reply of a hand-made upload, an empty one when there is none. */
export function jsonParseRes(body: unknown): UploadReply {
  try {
    return readReply(body || {})
  } catch (error) {
    console.warn('upload reply:', error)
    return {}
  }
}

export const uploadService = {
  /**
   * Sends one file to a whole address, with the operation's fields. The promise gives what `onReply` makes of the reply,
   * whatever its status; it is rejected with what `onFail` gives when no record came.
   */
  async uploadImg<T>(
    url: string,
    filePath: string,
    fields: Fields,
    onReply: (reply: UploadReply, statusCode: number) => T,
    onFail: (result: unknown) => unknown = () => undefined,
    on: Pick<UploadRequest, 'onProgress' | 'signal'> = {},
  ): Promise<T> {
    const result = await forPage(uploadFile({ url, filePath, formData: { ...fields, ...appFields() }, ...on }), { ofWrite: true }).catch(error =>
      Promise.reject(onFail(error)),
    )
    let reply: UploadReply
    try {
      reply = readReply(result.data)
    } catch {
      console.warn('上传结果解析失败：', result.statusCode)
      throw onFail(result)
    }
    return onReply(reply, result.statusCode)
  },
}

export interface UploadRules {
  url?: string
  /** The operation and its fields; a function gives each file its own. */
  fields?: Fields | ((file: string) => Fields)
  /** What of a reply is kept, by default the picture's address; nothing is kept of a reply that lacks it. */
  take?: (reply: UploadReply) => unknown
}

/**
 * Uploads pictures, all at once, and gives what the replies brought, in the order in which they came. Rejected when one fails, or
 * when their user has logged out meanwhile.
 */
export async function uploadPictures(files: string[], { url = '/user.php', fields = { act: 'uploadImg' }, take = reply => reply.url }: UploadRules = {}) {
  const sender = loginUid()
  const arrived: string[] = []
  const keep = (reply: UploadReply) => {
    const taken = take(reply)
    if (taken) arrived.push(String(taken))
  }
  await Promise.all(files.map(file => uploadService.uploadImg(settings.serverUrl + url, file, typeof fields === 'function' ? fields(file) : fields, keep)))
  // The form that they are for would go out in the name of whoever is logged in now.
  if (sender && sender !== loginUid()) throw new Error('another user')
  return arrived
}

/** Whether a form is saved without the pictures that haven't arrived, which its user decides; nobody is asked who is on another page by then. */
export async function goesWithout(missing: number, all: number) {
  if (!missing) return true
  if (mayOpen()) return confirmed(`${all}张图片中有${missing}张上传失败,仍要提交吗?`)
  showToastNone('图片上传失败,请稍后重试')
  return false
}
