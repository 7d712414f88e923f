/*
 * Serves fixed texts as web pages, found by the end of their address; an address that is not
 * listed gets a 404.
 */
import { html, page } from '../server/html'

/** By the address below /h5/. */
const documents = new Map(Object.entries<[title: string, lines: string[]]>({
  'priva.html': ['服务协议隐私权政策', [
    '这是试用门户的说明页。您在试用中填写的内容只保存在运行门户的这台电脑的内存里，门户停止后即消失。',
    '登录需要手机号码和验证码；试用中验证码不会真正发送，请在试用控制台查看。',
    '客户端在您同意本政策之后才会读取设备信息。',
  ]],
  'priva.php?auth=ucu': ['个人信息收集与使用清单', ['手机号码：用于登录和报名。', '设备标识：用于统计访问。', '位置：仅在您使用地图找房时读取。']],
  'priva.php?auth=share': ['第三方共享信息清单', ['试用门户不向任何第三方提供信息。']],
}))

/** Terms and lists that the login and settings pages link to. */
export function termsPage({ pathname, search }: URL): Response {
  // The query is part of the key, since two documents differ only in `auth`. It must match to the
  // letter: one more parameter finds nothing.
  const known = documents.get(pathname.replace(/^.*\/h5\//, '') + search)
  if (!known) return new Response('没有这个页面', { status: 404 })
  const [title, lines] = known
  return page(title, html`<h1>${title}</h1><section>${lines.map(line => html`<p>${line}</p>`)}</section>`)
}
