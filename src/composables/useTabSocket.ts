import { setTabBarBadge } from '@/common/badges'
import { apiVersionCode } from '@/common/constants'
import { getPlatform } from '@/common/device'
import { fill } from '@/common/fill'
import { loginUid } from '@/common/login'
import { settings } from '@/settings'
import { socket } from '@/store/socket'
import { onPageShow, onPageHide, onPageUnload } from './pageEvents'

/** What the server sends when a user has unread chat messages; `chatListNew` when one of them opens a new conversation. */
const chatNotice = { ac: '', toUid: '', unRead: 0, chatListNew: false }

export interface PageSocket {
  /** The message that keeps the line alive while this page has it. */
  ping: () => Record<string, unknown>
  onMessage: (text: string) => void
  /** A page has the line while it is in front ("shown"), or from its load until it is closed ("open"). */
  during?: 'shown' | 'open'
}

/** Gives a page the one line to the server: its heartbeat and the messages that come in. */
export function usePageSocket({ ping, onMessage, during = 'shown' }: PageSocket) {
  function bind() {
    const heartbeat = { pingData: ping() }
    socket.setHeartbeat(heartbeat)
    // A line that is just being opened takes the new heartbeat by itself.
    if (socket.getConnectStatus()) socket.startHeartbeat()
    else socket.connect(settings.socketUrl, heartbeat).catch(() => {})
    socket.onMessage(onMessage)
  }

  /** By now another page may have taken the line over. */
  const release = () => void (socket.messageCallback === onMessage && socket.offMessage())

  if (during === 'open') bind()
  else {
    onPageShow(bind)
    onPageHide(release)
  }
  onPageUnload(release)
}

export interface TabSocket {
  keeptype?: '' | 'list'
  during?: PageSocket['during']
  /** Hears of the user's unread messages; by default their number goes to the message tab. */
  onNotice?: (notice: typeof chatNotice) => void
}

/** The line to the server as the tabs and the message centre use it: `page` is their name in the heartbeat. */
export function useTabSocket(page: 'index' | 'find' | 'my' | 'message', options: TabSocket = {}) {
  const { keeptype = '', during, onNotice = notice => setTabBarBadge(notice.unRead) } = options
  usePageSocket({
    during,
    ping: () => ({ ac: 'micro_chat_keeps', keeptype, page, uid: loginUid(), source: getPlatform(), version: 2, versioncode: apiVersionCode }),
    onMessage(text) {
      const notice = fill(chatNotice, parsed(text))
      const uid = loginUid()
      if (notice.ac === 'micro_chats' && uid && notice.toUid === String(uid)) onNotice(notice)
    },
  })
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return {}
  }
}
