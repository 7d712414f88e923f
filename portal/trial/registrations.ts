/*
 * Shows the entries of `told` as a table of time, channel and inviter, or a line saying that
 * nobody has registered yet. It only reads the list, so there is no `act`.
 */
import { second } from '../city/time'
import { html } from '../server/html'
import { told } from '../server/registrations'
import type { Panel } from './panel'

export const registrations: Panel = {
  title: '安装来源带来的新用户',
  show: () => told.length
    ? html`<table><tr><th>时间</th><th>渠道</th><th>邀请人</th></tr>${told.map(({ time, channel, inviter }) =>
      html`<tr><td>${second(time)}</td><td>${channel}</td><td>${inviter}</td></tr>`)}</table>`
    : html`<p>还没有新用户注册。</p>`,
}
