/*
 * Builds one page from all panels and carries out the form that was posted to it. A panel's `act`
 * runs on the server, while one with `tell` sends its message from the browser straight to an open
 * client.
 */
import { own } from '../script'
import type { Env } from '../server/answer'
import { Html, html, page } from '../server/html'
import { certificates } from './certificates'
import { chats } from './chats'
import { codes } from './codes'
import type { Panel } from './panel'
import { payments } from './payments'
import { banner, link, push } from './phone'
import { popups } from './popups'
import { qrCodes } from './qrCodes'
import { registrations } from './registrations'
import { rooms } from './rooms'
import { unread } from './unread'
import { users } from './users'
import { writeOffs } from './writeOffs'

/**
 * The keys are also path segments, form ids and selectors, so they must be valid as all of these.
 */
const panels: Record<string, Panel> = {
  users, codes, payments, writeOffs, certificates, chats, rooms, unread, push, link, banner, popups, qrCodes, registrations,
}

/** What a person who tries the client out needs beside it. */
export async function trialPage(request: Request, url: URL, env: Env): Promise<Response> {
  const name = url.pathname.split('/')[2] ?? ''
  // `/trial/users` yields `users`. The action runs before the panels are shown, so the page
  // already has its result.
  const told = request.method === 'POST'
    ? own(panels, name)?.act?.(Object.fromEntries([...await request.formData()].map(([field, value]) => [field, String(value)])))
    : undefined
  return page('试用控制台', html`<h1>试用控制台</h1>${Object.entries(panels).map(([key, panel]) => html`
    <section><form method="post" action="/trial/${key}" id="${key}">
      <h2>${panel.title}</h2>${panel.show(env)} <output>${key === name && told || ''}</output>
    </form>${panel.tell ? teller(key, panel.tell) : ''}</section>`)}`)
}

/**
 * `message` is written into the script as text and runs in the browser, so it can use nothing from
 * this module. A channel reaches open pages of the same origin; `start` opens a new client
 * instead.
 */
const teller = (key: string, { channel, message }: NonNullable<Panel['tell']>) => html`<script>${new Html(`
  document.querySelector('#${key}').onsubmit = event => {
    event.preventDefault()
    const told = (${message})(Object.fromEntries(new FormData(event.target)))
    if (event.submitter.name === 'start') return open('/?' + new URLSearchParams({ ${channel}: told.payload ?? told }))
    new BroadcastChannel('${channel}').postMessage(told)
    event.target.querySelector('output').textContent = '已发送给本浏览器中打开的客户端'
  }`)}</script>`
