import { getStorage, setStorage } from './storage'

export interface InstallSource {
  channel: string
  invite_uid: string
}

/** Where this installation came from: the channel and the inviter that the first address it was opened with names. */
export async function installSource(): Promise<InstallSource> {
  const known = getStorage('installSource')
  const query = new URLSearchParams(known || location.search)
  const source = { channel: query.get('channel') ?? '', invite_uid: query.get('invite_uid') ?? '' }
  if (!known) setStorage('installSource', `${new URLSearchParams({ ...source })}`)
  return source
}

/** Tells the attribution service that this installation has brought a new user. A browser has no such service. */
export async function reportRegistration() {}
