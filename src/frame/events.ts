import { emitter } from './emitter'

export interface PopupMessage {
  msgshow: number | boolean
  msgtype?: string
  msgid?: number
  msgname?: string
  msgprefix?: string
  msgtext?: string
  msgurl?: string
}

interface Refresh {
  refresh: boolean
}

export interface AppEvents {
  'user-update': { update: boolean }
  'user-exit': { exit: boolean }
  /** The phone now has somebody else as its user, or nobody. */
  'user-change': void
  /** What a picker hands back just before it closes; the estate picker adds the place. */
  house_list_choose: { hid: number | string; hname: string; district?: number | string; plate?: number | string }
  /** `type` 0 is a sale listing, 1 a rent listing. */
  esf_update: { refresh: boolean; type: number }
  /** A listing of this type may have been paid to the top meanwhile. */
  listing_top: Refresh & { type: number }
  esf_pub_new_house: { hid: number; hname: string; loudong: string; danyuan: string; room: string; room_show: number }
  shop_update: Refresh & { id: number }
  ask_update: Refresh
  user_content_refresh: Refresh
  /** Nobody sees that post any more; `hide` is the script that has hidden it. */
  post_hidden: { id: number; hide: string }
  house_comment_update: Refresh
  esf_comment_update: Refresh
  house_wantsee_list: Refresh
  /** Something of this type is collected now, or no longer. */
  collect_update: Refresh & { type: number; id: number | string; collected: boolean }
  rz_update: Refresh
  customer_edit_update: Refresh & { cid: number }
  customer_follow_update: Refresh
  zygw_customer_follow_update: Refresh
  sendRedEnve: { action: boolean }
  audio_state: { state: 'play' | 'pause' }
  messagepopup: PopupMessage
  /** The user has closed the banner of that message, or followed it: no other page shows it any more. */
  messageseen: void
}

/** By these events pages tell one another about changes. */
export const appEvents = emitter<AppEvents>()
