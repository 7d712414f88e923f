import { city } from '../city'
import { html } from '../server/html'
import type { Panel } from './panel'

const groups = { 3: '普通用户', 5: '经纪人', 7: '设计师', 9: '置业顾问' }

export const users: Panel = {
  title: '可登录的用户',
  show: () => html`<table>${city.users.some([1, 2, 3]).map(({ nickname, phone, password, group }) =>
    html`<tr><td>${nickname}<br>${groups[group]}</td><td>${phone}</td><td>密码<br>${password}</td></tr>`)}</table>`,
}
