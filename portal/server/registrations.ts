/** What the attribution service has been told, newest first. */
export const told: { time: number; channel: string; inviter: string }[] = []

/** An installation has brought a new user. */
export function countRegistration(fields: FormData) {
  told.unshift({ time: Date.now(), channel: String(fields.get('channel') || '-'), inviter: String(fields.get('invite_uid') || '-') })
  told.splice(20)
  return {}
}
