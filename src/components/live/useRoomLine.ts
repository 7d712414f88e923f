import { parsed } from '@/platform/json'
import { settings } from '@/settings'
import { SocketClient } from '@/store/socket'
import { roomMessage, type Heard } from './roomMessage'

/** How long the room may take to say something back, in ms. */
const PATIENCE = 10_000

/**
 * The line of a page that shows a live room, its own from load to close, while other pages keep theirs. `heard` has what the page does
 * with each kind of message; those for other rooms are left out.
 */
export function useRoomLine(lid: number, page: 'live' | 'live_push', heard: Heard) {
  const { after } = usePageTimers()
  const line = new SocketClient()
  /** Who waits for the room to say something back, by `ac`. */
  const waiting: Partial<Record<string, () => void>> = {}

  line.onMessage(text => {
    const message = fill(roomMessage, parsed(text))
    const { ac } = message
    if (message.lid !== lid) return
    if (Object.hasOwn(waiting, ac)) waiting[ac]?.()
    if (Object.hasOwn(heard, ac)) heard[ac]?.(message)
  })
  line.connect(settings.socketUrl, { pingData: { page, uid: loginUid(), source: getPlatform(), version: 2, versioncode: apiVersionCode } }).catch(() => {})
  onPageUnload(() => line.end())

  /** Whether it has gone out; while the line is broken, that is told only once it is back. */
  const say = (ac: string, fields: object) =>
    new Promise<boolean>(resolve => line.send(JSON.stringify({ ac, lid, ...fields }), () => resolve(true), () => resolve(false)))

  return {
    say,
    /** Says what the whole room hears: true once the room has said it back, false when it can't go out, nothing when nobody knows. */
    announce: (ac: string, fields: object) =>
      new Promise<boolean | undefined>(resolve => {
        waiting[ac] = () => resolve(true)
        say(ac, fields).then(isOut => (isOut ? after(PATIENCE, () => resolve(undefined)) : resolve(false)))
      }),
  }
}
