import { ask } from '@/common/ask'
import { checkIos, getAppMeta, getIdfa } from '@/common/device'
import { showToastNone } from '@/common/messages'
import { deviceUuid, packageInfo } from '@/platform/device'
import { openOutside, saveFile } from '@/platform/saveFile'
import { downloadFile } from '@/platform/http'
import { usePageTimers } from './usePageTimers'

const shape = { update: false, ios_update: false, version: '', versionCode: 0, ios_versionCode: 0, android_url: '', ios_url: '', show_note: '' }

export interface UpdateOptions {
  channel?: string
  /** What the user reads once the package has come, on the button and over the page, and for how long before the phone gets it. */
  ready?: { text: string; toast?: string; ms: number }
  /** The update has been handed on, has failed or isn't wanted now. */
  onEnd?: () => void
}

/** Asks whether there is a newer version of the client, and gets it. */
export function useUpdateCheck({ channel = getAppMeta('UMENG_CHANNEL'), ready = { text: '下载完成准备安装...', ms: 1000 }, onEnd }: UpdateOptions = {}) {
  const state = reactive({ checked: false, failed: false, version: '', versionCode: 0, note: '', url: '', text: '', progress: 0, busy: false })
  const { after, isClosed } = usePageTimers()
  let download = new AbortController()

  async function check() {
    const { appid, version, versionCode } = packageInfo
    const fields = { appid, version, versionCode, uuid: deviceUuid(), idfa: getIdfa(), imei: '', channel }
    state.failed = false
    const reply = await ask('/update.php', fields, shape)
    Object.assign(state, { checked: Boolean(reply), failed: !reply })
    if (!reply) return
    const [offered, code, url] = checkIos()
      ? [reply.ios_update, reply.ios_versionCode, reply.ios_url]
      : [reply.update, reply.versionCode, reply.android_url]
    if (offered && code > versionCode) Object.assign(state, { version: reply.version, versionCode: code, note: reply.show_note, url })
  }

  /** Ends a download too. */
  function cancel() {
    download.abort()
    Object.assign(state, { text: '', progress: 0, busy: false })
    onEnd?.()
  }

  /** As long as nothing has come the line may be dead, and another touch begins anew. */
  async function start() {
    const { url, version, progress } = state
    if (!url || progress) return
    download.abort()
    const { signal } = (download = new AbortController())
    const endSoon = () => after(1000, () => signal.aborted || cancel())
    state.busy = true
    if (checkIos()) {
      openOutside(url)
      return endSoon()
    }
    const onProgress = (percent: number) => { if (!signal.aborted) state.progress = percent }
    const file = await downloadFile({ url, onProgress, signal }).catch(() => undefined)
    if (signal.aborted || isClosed()) return
    if (file?.statusCode !== 200) {
      showToastNone('新版本下载失败,请检查网络或稍后重试', 3000)
      return endSoon()
    }
    Object.assign(state, { progress: 100, text: ready.text })
    if (ready.toast) showToastNone(ready.toast)
    after(ready.ms, () => {
      saveFile(file.tempFilePath, `Veranto_${version}.apk`)
      onEnd?.()
    })
  }

  return reactive({ ...toRefs(state), check, start, cancel })
}

export type UpdateCheck = ReturnType<typeof useUpdateCheck>
