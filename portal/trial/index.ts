import { city } from '../city'
import { html, page } from '../server/html'
import { codes } from './codes'
import { unread } from './notice'
import type { Panel } from './panel'
import { push } from './push'

/** One line a panel. */
const panels: Record<string, Panel> = { codes, push, unread }

/** What a person who tries the client out needs beside it: codes, pushes, notices. */
export async function trialPage(request: Request, url: URL): Promise<Response> {
  const name = url.pathname.split('/')[2] ?? ''
  const told = request.method === 'POST' && Object.hasOwn(panels, name)
    ? panels[name]?.act?.(Object.fromEntries([...await request.formData()].map(([field, value]) => [field, String(value)])))
    : undefined
  return page('试用控制台', html`
    <h1>试用控制台</h1>
    <section><h2>可登录的用户</h2><table>${city.users.some([1, 2, 3]).map(({ nickname, phone, password, group }) =>
      html`<tr><td>${nickname}</td><td>${{ 3: '普通用户', 5: '经纪人', 7: '设计师', 9: '置业顾问' }[group]}</td><td>${phone}</td><td>密码 ${password}</td></tr>`)}</table></section>
    ${Object.entries(panels).map(([key, { title, show }]) => html`
      <section><form method="post" action="/trial/${key}"><h2>${title}</h2>${show()} <output>${key === name && told || ''}</output></form></section>`)}`)
}
