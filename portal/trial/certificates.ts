/*
 * Lists the certificates in state 2, which wait for a decision, and hands the choice to `judge`.
 * The name of the pressed button carries the choice and its value the certificate's id.
 */
import { city } from '../city'
import { professions } from '../city/users'
import { judge } from './judge'
import { html } from '../server/html'
import type { Panel } from './panel'

const kinds = { person: '实名认证', card: '名片认证', profession: '身份认证' }

export const certificates: Panel = {
  title: '认证审核',
  show: () => {
    const waiting = city.certificates.where(({ state }) => state === 2)
    return waiting.length
      ? html`<table>${waiting.map(({ id, userId, kind, group }) => html`<tr>
          <td>${city.users.must(userId).nickname}</td><td>${kinds[kind]} ${group ? professions[group] ?? '' : ''}</td>
          <td><button name="granted" value="${id}">通过</button> <button name="refused" value="${id}">不通过</button></td></tr>`)}</table>`
      : html`<p>没有等待审核的认证。</p>`
  },
  act: ({ granted, refused }) => {
    const certificate = city.certificates.get(Number(granted ?? refused))
    // The form may be out of date; an unknown certificate or one no longer waiting stops here and
    // is not judged again.
    if (certificate?.state !== 2) return '已审核'
    judge(certificate, granted !== undefined)
    return granted ? '已通过' : '未通过'
  },
}
