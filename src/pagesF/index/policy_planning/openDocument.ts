import { forPage } from '@/platform/errand'
import { openOutside, saveFile } from '@/platform/saveFile'
import { downloadFile } from '@/platform/http'
import { showLoading } from '@/platform/toast'

/** The end of a file's address, such as ".pdf", which tells the phone what can open it. */
const kindOf = (url: string) => /\.\w{1,8}(?=$|[?#])/.exec(url)?.[0] ?? ''

/** Another host lets people read its documents, but hardly the client. */
const isElsewhere = (url: string) => ![undefined, location.origin].includes(webAddress(url)?.origin)

/** Counts that a document is opened, fetches it and hands it to the phone; one that lies elsewhere opens by its web address. */
export async function openDocument({ id, url, title }: { id: number; url: string; title: string }) {
  if (!url) return showToastNone('文件地址无效!', 3000)
  ask('/policy_planning.php', { act: 'saveHits', id }, outcome)
  if (isElsewhere(url)) return openOutside(url)
  const hide = showLoading('下载中...', { mask: true })
  const file = await forPage(downloadFile({ url, timeout: 300_000 }).catch(() => undefined))
  hide()
  if (!file) return showToastNone('下载失败,请检查网络或稍后重试!', 3000)
  if (file.statusCode === 200) saveFile(file.tempFilePath, title.replace(/[\\/:]/g, '') + kindOf(url))
}
