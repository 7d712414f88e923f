import { callCloud } from './cloud'
import { getStorage, setStorage } from './storage'

export interface InstallSource {
  channel: string
  invite_uid: string
}

const KEY = 'openinstall'

/** Keeps where this installation came from: the channel and the inviter that the address of its first opening names. */
export function keepInstallSource() {
  if (getStorage(KEY)) return
  const query = new URLSearchParams(location.search)
  setStorage(KEY, JSON.stringify({ channel: query.get('channel') ?? '', invite_uid: query.get('invite_uid') ?? '' }))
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
