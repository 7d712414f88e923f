import { network } from '@/platform/http'
import { parsed } from '@/platform/json'
import { settings } from '@/settings'
import { SocketClient } from '@/store/socket'
import { roomMessage, type Heard } from './roomMessage'

/**
 * The line of a page that shows a live room, its own from load to close, while other pages keep theirs. `heard` has what the page does
 * with each kind of message; those for other rooms are left out.
 */
export function useRoomLine(lid: number, page: 'live' | 'live_push', heard: Heard) {
  const line = new SocketClient()
  const pingData = { page, uid: loginUid(), source: getPlatform(), version: 2, versioncode: apiVersionCode }
  // A line that is being opened refuses a second time.
  const connect = () => void (line.getConnectStatus() || line.connect(settings.socketUrl, { pingData }).catch(() => {}))

  line.onMessage(text => {
    const message = fill(roomMessage, parsed(text))
    if (message.lid === lid && Object.hasOwn(heard, message.ac)) heard[message.ac]?.(message)
  })
  // Short losses add up in an evening, and after ten the client would give up.
  line.events.on('open', () => (line.retryCount = 0))
  connect()
  onPageShow(connect)
  onUnmounted(network.on('back', connect))
  onPageUnload(() => line.end())

  /** Whether it has gone out; while the line is broken, that is told only once it is back. */
  return (ac: string, fields: object) => new Promise<boolean>(resolve => line.send(JSON.stringify({ ac, lid, ...fields }), () => resolve(true), () => resolve(false)))
}
