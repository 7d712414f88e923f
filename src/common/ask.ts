import { hideLoading, showLoading } from '@/platform/toast'
import type { Fields } from '@/platform/http'
import { doRequest } from './api'
import { fill, isRecord } from './fill'

export interface AskOptions {
  /** A busy mark with this text from now until the answer or the failure. */
  busy?: string
  /** Nothing can be touched under the busy mark. */
  mask?: boolean
  /** A write whose fields name no operation, or name it by `ac`. */
  post?: boolean
}

const fits = (shape: unknown, body: unknown) => (Array.isArray(shape) ? Array.isArray(body) || isRecord(body) : isRecord(shape) ? isRecord(body) : typeof body !== 'object')

/**
 * Asks the portal: a read when the fields have an `ac`, a write when they have an `act`. `shape` tells what the reply is
 * made of, as a record of defaults; the reply comes filled by it. A reply whose `status` isn't "success" is an answer.
 * Whatever isn't a reply of that kind, an error page for one, is a failed request and gives nothing.
 */
export function ask<T>(url: string, data: Fields, shape: T, { busy, mask = true, post = 'act' in data }: AskOptions = {}): Promise<T | undefined> {
  if (busy !== undefined) showLoading(busy, { mask })
  return new Promise(resolve =>
    doRequest({
      url,
      data: { ...data },
      method: post ? 'POST' : 'GET',
      success: ({ statusCode, data: body }) => resolve(statusCode === 200 && fits(shape, body) ? fill(shape, body) : undefined),
      fail: () => resolve(undefined),
      complete: () => busy !== undefined && hideLoading(),
    }),
  )
}

/** The reply of an operation that only tells how it went. */
export const outcome = { status: '', message: '' }
