import { forPage } from '@/frame/errand'
import { downloadFile } from '@/platform/http'
import { openOutside, saveFile } from '@/platform/saveFile'
import { showLoading } from '@/platform/toast'
import { webAddress } from './address'
import { showToastNone } from './messages'

/** The end of a file's address, such as ".pdf", which tells the phone what can open it. */
const kindOf = (url: string) => /\.\w{1,8}(?=$|[?#])/.exec(url)?.[0] ?? ''

/** Another host lets people read its documents, but hardly the client. */
export const isElsewhere = (url: string) => ![undefined, location.origin].includes(webAddress(url)?.origin)

/**
 * Fetches a document and hands it to the phone; one that lies elsewhere opens by its web address. `failed` is what the user reads
 * when it can't be had, `gone` when it isn't there.
 */
export async function openFile({ url, title, failed, gone = failed }: { url: string; title: string; failed: string; gone?: string }) {
  if (isElsewhere(url)) return openOutside(url)
  const hide = showLoading('下载中...', { mask: true })
  const file = await forPage(downloadFile({ url, timeout: 300_000 }).catch(() => undefined))
  hide()
  if (file?.statusCode === 200) saveFile(file.tempFilePath, title.replace(/[\\/:]/g, '') + kindOf(url))
  else showToastNone(file ? gone : failed, 3000)
}
