/*
 * Lists the trades that `scannable` gives, each with a button that carries the trade's number, and
 * `act` passes that number to `settle`. The result of `settle` picks the text shown: paid, or
 * expired or already paid.
 */
import { city } from '../city'
import { html } from '../server/html'
import { scannable, settle } from '../shared/trades'
import type { Panel } from './panel'

export const payments: Panel = {
  title: '扫码支付',
  show: () => {
    const trades = scannable()
    return trades.length
      ? html`<table>${trades.map(({ number, userId, subject, fee }) => html`<tr>
          <td>${city.users.get(userId)?.nickname ?? '未登录'}<br>${subject}</td><td>￥${fee.toFixed(2)}</td>
          <td><button name="number" value="${number}">支付</button></td></tr>`)}</table>`
      : html`<p>没有等待支付的二维码。</p>`
  },
  act: ({ number = '' }) => settle(number) ? '已支付' : '订单已过期或已支付',
}
