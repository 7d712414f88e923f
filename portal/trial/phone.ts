/*
 * Three panels that play what comes to a client from outside: a push notice, an opened link and a
 * message bar within the app. None has an `act`, so the portal changes nothing; `message` shapes
 * the form's fields into what the clients hear on the panel's channel.
 */
import { FAMOUS_PROJECT } from '../city/projects'
import { html } from '../server/html'
import type { Panel } from './panel'

/** What reaches a phone from outside: the clients of this browser hear it. */
export const push: Panel = {
  title: '推送通知',
  show: () => html`
    <label>标题<input name="title" value="您关注的楼盘有新动态"></label>
    <label>内容<input name="content" value="样板间本周六开放，点击查看"></label>
    <label>打开页面<input name="pagePath" value="/pages/index/house_detail?hid=${FAMOUS_PROJECT}"></label>
    <label>标记<input name="mark" value="trial"></label>
    <button>推送</button> <button name="start">从通知启动客户端</button>`,
  tell: {
    channel: 'push',
    // Title and content are plain fields, but page and mark travel as JSON text inside `payload`,
    // which the receiver has to parse.
    message: ({ title, content, pagePath, mark }) => ({ title, content, payload: JSON.stringify({ pagePath, mark }) }),
  },
}

/**
 * Here the message is the bare address, not an object as for the other two channels.
 */
export const link: Panel = {
  title: '点击外部链接',
  show: () => html`
    <label>链接<input name="address" value="tandu://url=/pagesB/index/house_detail?hid=${FAMOUS_PROJECT}"></label>
    <button>打开</button> <button name="start">用链接启动客户端</button>`,
  tell: { channel: 'link', message: ({ address }) => address },
}

/**
 * The chosen type decides `msgid`: "msg" gives 25, "chat" gives 0. The form's fields go along as
 * they were entered, with `msgshow` set to 1.
 */
export const banner: Panel = {
  title: '应用内消息条',
  show: () => html`
    <label>类型<select name="msgtype"><option value="chat">微聊（有提示音）</option><option value="msg">系统通知</option></select></label>
    <label>来自<input name="msgname" value="林雨桐"></label>
    <label>内容<input name="msgtext" value="您好，周末来看房吗？"></label>
    <label>打开页面<input name="msgurl" value="/pagesA/index/all_urls"></label>
    <button>显示</button>`,
  tell: { channel: 'messagepopup', message: fields => ({ ...fields, msgshow: 1, msgid: fields.msgtype === 'msg' ? 25 : 0 }) },
}
