import { html, page } from '../server/html'

const documents: Record<string, string[]> = {
  服务协议隐私权政策: [
    '这是试用门户的说明页。您在试用中填写的内容只保存在运行门户的这台电脑的内存里，门户停止后即消失。',
    '登录需要手机号码和验证码；试用中验证码不会真正发送，请在试用控制台查看。',
    '客户端在您同意本政策之后才会读取设备信息。',
  ],
  个人信息收集与使用清单: ['手机号码：用于登录和报名。', '设备标识：用于统计访问。', '位置：仅在您使用地图找房时读取。'],
  第三方共享信息清单: ['试用门户不向任何第三方提供信息。'],
}

/** Terms and lists that the login and settings pages link to. */
export function termsPage({ href }: URL): Response {
  const [title, lines] = Object.entries(documents)[href.includes('auth=ucu') ? 1 : href.includes('auth=share') ? 2 : 0] ?? ['', []]
  return page(title, html`<h1>${title}</h1><section>${lines.map(line => html`<p>${line}</p>`)}</section>`)
}
