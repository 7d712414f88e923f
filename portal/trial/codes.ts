/*
 * Shows the sent codes with their time of day, cut from the full time at character 11; without an
 * `act`, the panel takes no input.
 */
import { second } from '../city/time'
import { html } from '../server/html'
import { sent } from '../server/codes'
import type { Panel } from './panel'

export const codes: Panel = {
  title: '短信验证码',
  show: () => sent.length
    ? html`<table><tr><th>时间</th><th>手机号</th><th>用途</th><th>验证码</th></tr>${sent.map(({ time, phone, kind, code }) =>
      html`<tr><td>${second(time).slice(11)}</td><td>${phone}</td><td>${kind}</td><td><b>${code}</b></td></tr>`)}</table>`
    : html`<p>还没有发送过验证码。</p>`,
}
