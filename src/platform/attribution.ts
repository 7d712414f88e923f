import { callCloud } from './cloud'
import { getStorage, setStorage } from './storage'

export interface InstallSource {
  channel: string
  invite_uid: string
}

const KEY = 'openinstall'

/** Keeps where this installation came from: the first channel and the first inviter that the addresses of its openings name. */
export function keepInstallSource() {
  const query = new URLSearchParams(location.search)
  const { channel, invite_uid } = installSource()
  setStorage(KEY, JSON.stringify({ channel: channel || query.get('channel'), invite_uid: invite_uid || query.get('invite_uid') }))
}

export function installSource(): InstallSource {
  try {
    const { channel, invite_uid } = JSON.parse(getStorage(KEY))
    return { channel: String(channel ?? ''), invite_uid: String(invite_uid ?? '') }
  } catch {
    return { channel: '', invite_uid: '' }
  }
}

/** Tells the attribution service that this installation has brought a new user. */
export const reportRegistration = () => void callCloud('countRegistration', { ...installSource() })
