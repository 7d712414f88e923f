import { downloadFile } from '@/platform/http'
import { openOutside, saveFile } from '@/platform/saveFile'
import { showLoading } from '@/platform/toast'

/** The last piece of a file's address, as a name that can't lead anywhere. */
export const fileName = (url: string) => decodeText(url.split(/[?#]/, 1)[0]?.split('/').pop()).replace(/[\\/:]/g, '')

/** Fetches a file that the user has bought. An iPhone keeps it where the user puts it, any other phone among its downloads. */
export async function downCaseFile(url = '') {
  if (!url) return
  const hide = showLoading('下载中...', { mask: true })
  const file = await downloadFile({ url, timeout: 600_000 }).catch(() => undefined)
  hide()
  if (!file && isElsewhere(url)) {
    // Another host may let people read its files, but not the client. By itself no page opens after a payment.
    if (await confirmed({ content: '文件已备好，打开后可保存到手机', confirmText: '打开文件' })) openOutside(url)
    return
  }
  if (file?.statusCode !== 200) {
    // The way back to it would lead through the payment.
    if (await confirmed({ content: '文件下载失败,请检查网络或稍后重试', confirmText: '重新下载' })) await downCaseFile(url)
    return
  }
  const name = fileName(url)
  if (!checkIos()) saveFile(file.tempFilePath, name)
  const question = checkIos()
    ? { content: '文件下载成功，如需保存到本地，请打开文件后点击-存储到"文件"' }
    : { content: `文件已保存到：下载/${name}`, cancelText: '我知道了' }
  if (await confirmed({ confirmText: '打开文件', ...question })) openOutside(url)
}
