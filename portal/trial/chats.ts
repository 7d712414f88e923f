/*
 * Sends messages of the portal into a chosen conversation: a tip goes to both people separately,
 * while the other kinds are spoken into the conversation as system messages.
 */
import { city } from '../city'
import { FAMOUS_PROJECT } from '../city/projects'
import { html } from '../server/html'
import { giveTip, speak } from '../shared/conversation'
import type { Panel } from './panel'

const rows = { tip: '提示条', people_service: '转人工服务', change_consultant: '转其他置业顾问', home_report: '楼盘分析报告' }

/** What the portal itself puts into a conversation. */
export const chats: Panel = {
  title: '微聊里的系统消息',
  show: () => html`
    <label>会话编号<input name="chatid" type="number" value="1" min="1"></label>
    <label>内容<select name="kind">${Object.entries(rows).map(([value, name]) => html`<option value="${value}">${name}</option>`)}</select></label>
    <label>提示文字<input name="content" value="对方正在带客户看房，稍后回复您"></label>
    <button>发送</button>`,
  act({ chatid, kind = '', content = '' }) {
    const conversation = city.conversations.get(Number(chatid))
    if (!conversation) return '没有这个会话'
    const { id, askerId, otherId, projectId } = conversation
    if (kind === 'tip') {
      // Adding calls `giveTip` for both sides in any case, where `||` could skip the second; an
      // empty sum means that neither was reached.
      const lines = giveTip(id, askerId, content) + giveTip(id, otherId, content)
      return lines ? '已发送' : '没有送达：双方都没有打开微聊'
    }
    // The message comes from user 0, not from either person. Only a report has content: the
    // conversation's project, or the famous one if it has none.
    speak({ chatid: id, userId: 0, type: 'sys', mtype: kind, content: kind === 'home_report' ? String(projectId || FAMOUS_PROJECT) : '' })
    return '已发送'
  },
}
