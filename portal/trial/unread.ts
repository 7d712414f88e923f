/*
 * Lets a trial user hear from somebody: the chat is changed first, then `notice` tells the user's
 * open pages, so a client that reloads its chats on the notice finds the change.
 */
import { city } from '../city'
import { hearFromSomebody } from '../city/chats'
import { trialUsers } from '../city/users'
import { html } from '../server/html'
import { notice } from '../server/socket'
import type { Panel } from './panel'

export const unread: Panel = {
  title: '新的微聊',
  show: () => html`
    <label>用户<select name="uid">${city.users.some(trialUsers).map(({ id, nickname, phone }) => html`<option value="${id}">${nickname} ${phone}</option>`)}</select></label>
    <label>未读条数<input name="unRead" type="number" value="3" min="0"></label>
    <button>发送</button>`,
  act: ({ uid, unRead }) => {
    hearFromSomebody(Number(uid))
    // The unread count is the number typed in the form, not one counted from the chats. The result
    // is the number of pages reached.
    const lines = notice(Number(uid), Number(unRead), { chatListNew: 1 })
    return lines ? `已送达 ${lines} 个在线页面` : '没有送达：这位用户没有打开客户端，或者刚刚打开（15秒后再试）'
  },
}
