/*
 * Lists the trial users with phone and password, for logging in as one of them. A group that
 * `professions` doesn't know is shown as an ordinary user.
 */
import { city } from '../city'
import { professions, trialUsers } from '../city/users'
import { html } from '../server/html'
import type { Panel } from './panel'

export const users: Panel = {
  title: '可登录的用户',
  show: () => html`<table>${city.users.some(trialUsers).map(({ nickname, phone, password, group }) =>
    html`<tr><td>${nickname}<br>${professions[group] ?? '普通用户'}</td><td>${phone}</td><td>密码<br>${password}</td></tr>`)}</table>`,
}
