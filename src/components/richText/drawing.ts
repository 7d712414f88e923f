import { loadPart } from '@/platform/code'

let code: Promise<typeof import('./richText')> | undefined

/** What draws rich texts. Once it is known, a text is drawn in the frame in which it comes: what stands below would jump. */
export function drawingCode() {
  const asked = (code ??= loadPart(() => import('./richText')))
  asked.catch(() => (code = undefined))
  return asked
}
