import { shareTo, type ShareContent } from '@/platform/share'
import type { PassedOn } from '../records'

/** The card that opens a home, a sheet or a library. */
export const cardOf = ({ title, desc, url, img, ...record }: PassedOn): ShareContent => ({
  title, desc, url, img,
  miniProgram: getMiniProgramObject({ url, wxapp: record.wxapp }, record.path),
})

/** Hands something to a chat ("wx") or the timeline and tells how that went; what the user gave up needs no word. */
export async function passOn(place: 'wx' | 'wxq', content: ShareContent) {
  const shared = await shareTo(place, content)
  if (shared) showToastSuccess('分享成功!')
  else if (shared === false) showToastNone('分享失败,请稍后重试!')
}
