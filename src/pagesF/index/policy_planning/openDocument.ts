/** Counts that a document is opened, and opens it. */
export function openDocument({ id, url, title }: { id: number; url: string; title: string }) {
  if (!url) return showToastNone('文件地址无效!', 3000)
  ask('/policy_planning.php', { act: 'saveHits', id }, outcome)
  return openFile({ url, title, failed: '下载失败,请检查网络或稍后重试!', gone: '' })
}
