import { setTabBarBadge } from '@/common/badges'
import { apiVersionCode } from '@/common/constants'
import { getPlatform } from '@/common/device'
import { fill } from '@/common/fill'
import { loginUid } from '@/common/loginUser'
import { parsed } from '@/platform/json'
import { settings } from '@/settings'
import { socket } from '@/store/socket'
import { onPageSeen } from './onPageSeen'
import { onPageShow, onPageHide, onPageUnload } from './pageEvents'

/** What the server sends when a user has unread chat messages; `chatListNew` when the list of chats has more than it shows. */
const chatNotice = { ac: '', toUid: '', unRead: 0, chatListNew: false }

export interface PageSocket {
  /** The message that keeps the line alive while this page has it; nothing leaves a living line the one that it has. */
  ping: () => Record<string, unknown> | undefined
  onMessage: (text: string) => void
  /**
   * A page has the line while it is in front ("shown"), from its load until it is closed ("open"), or like that and back again
   * after another page has had it ("kept").
   */
  during?: 'shown' | 'open' | 'kept'
  /** The page has the line again, after another page or a break, and may have missed something. */
  onReturn?: () => void
}

/** Gives a page the one line to the server: its heartbeat and the messages that come in. */
export function usePageSocket({ ping, onMessage, during = 'shown', onReturn }: PageSocket) {
  function bind() {
    const pingData = ping()
    if (pingData) socket.setHeartbeat({ pingData })
    // A line that is just being opened takes the new heartbeat by itself.
    if (!socket.getConnectStatus()) socket.connect(settings.socketUrl).catch(() => {})
    else if (pingData) socket.startHeartbeat()
    socket.onMessage(onMessage)
  }

  /** By now another page may have taken the line over. */
  const isOurs = () => socket.messageCallback === onMessage
  const release = () => void (isOurs() && socket.offMessage())

  function takeBack() {
    const wasAway = !isOurs()
    if (wasAway || !socket.getConnectStatus()) bind()
    if (wasAway && socket.getConnectStatus()) onReturn?.()
  }

  if (during !== 'shown') bind()
  if (during === 'shown') {
    onPageSeen(bind)
    onPageHide(release)
  }
  if (during === 'kept') onPageShow(takeBack)
  if (onReturn) onUnmounted(socket.events.on('open', () => isOurs() && onReturn()))
  onPageUnload(release)

  return {
    isOurs,
    /** Takes the line with the heartbeat that holds now, and opens it if it is broken. */
    bind,
  }
}

export interface TabSocket {
  keeptype?: '' | 'list'
  during?: PageSocket['during']
  onReturn?: PageSocket['onReturn']
  /** Hears of the user's unread messages; by default their number goes to the message tab. */
  onNotice?: (notice: typeof chatNotice) => void
}

/** The line to the server as the tabs and the message centre use it: `page` is their name in the heartbeat. */
export function useTabSocket(page: 'index' | 'find' | 'my' | 'message', options: TabSocket = {}) {
  const { keeptype = '', during, onReturn, onNotice = notice => setTabBarBadge(notice.unRead) } = options
  usePageSocket({
    during,
    onReturn,
    ping: () => ({ ac: 'micro_chat_keeps', keeptype, page, uid: loginUid(), source: getPlatform(), version: 2, versioncode: apiVersionCode }),
    onMessage(text) {
      const notice = fill(chatNotice, parsed(text))
      const uid = loginUid()
      if (notice.ac === 'micro_chats' && uid && notice.toUid === String(uid)) onNotice(notice)
    },
  })
}
