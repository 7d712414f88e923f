import { Html, html } from '../server/html'
import type { Panel } from './panel'

/** Clients in this browser hear the channel "push"; what is sent is a message as the push service hands it over. */
const send = `
  document.querySelector('#push').onclick = () => {
    const field = name => document.querySelector('[name=' + name + ']').value
    new BroadcastChannel('push').postMessage({
      title: field('title'), content: field('content'), payload: JSON.stringify({ pagePath: field('pagePath'), mark: field('mark') }),
    })
  }
`

export const push: Panel = {
  title: '推送（本浏览器中打开的客户端）',
  show: () => html`
    <label>标题<input name="title" value="您关注的楼盘有新动态"></label>
    <label>内容<input name="content" value="样板间本周六开放，点击查看"></label>
    <label>打开页面<input name="pagePath" value="/pages/index/house_detail?hid=101"></label>
    <label>标记<input name="mark" value="trial"></label>
    <button type="button" id="push">推送</button><script>${new Html(send)}</script>`,
}
