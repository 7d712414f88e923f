import { expect, test, vi } from 'vitest'
import type { WebSocket } from 'ws'
import { emitter } from '@/frame/emitter'
import { push, stack } from '@/frame/stack'
import type { SocketTask } from '@/platform/socket'
import { socket } from '@/store/socket'
import { lockPhone, openPage, settle } from '@/testing/page'
import { ownPages } from '@/testing/phone'
import { callPortal } from '@/testing/portal'
import { conversationOf, messagesOf } from '../../../../portal/city/conversations'
import { random } from '../../../../portal/city/random'
import { greet } from '../../../../portal/server/socket'
import { hear, speak } from '../../../../portal/shared/conversation'
import { unsaid } from './talk/useOutbox'

vi.mock('@/platform/phone', () => ({ vibrate: vi.fn(), dial: vi.fn() }))

const GOOD = { delay: 50, isDown: false, losses: 0 }
/** The phone's network: how long everything takes one way, and which share of the requests and answers gets lost. */
const network = { ...GOOD }

/** The lines to the portal that live, and how it hears of their end. A dead one still takes everything, and nothing comes through. */
const alive = new Map<SocketTask, () => void>()

/** The phone notices at once, or only by the silence. */
const cutLines = (isNoticed: boolean) => alive.forEach((end, line) => {
  alive.delete(line)
  end()
  if (isNoticed) line.onClose?.()
})

vi.mock('@/platform/socket', () => ({
  openSocket() {
    const { delay } = network
    const portal: Record<string, (text?: string) => void> = {}
    const travel = (arrive: () => void) => void setTimeout(() => alive.has(line) && arrive(), delay)
    const line: SocketTask = {
      send: async text => travel(() => portal.message?.(text)),
      close() {
        cutLines(false)
        setTimeout(() => line.onClose?.(), delay)
      },
    }
    setTimeout(() => {
      if (network.isDown) return line.onClose?.()
      alive.set(line, () => portal.close?.())
      const end = { on: (event: string, listener: () => void) => (portal[event] = listener), send: (text: string) => travel(() => line.onMessage?.(text)) }
      greet(end as unknown as WebSocket, hear)
      line.onOpen?.()
    }, 2 * delay)
    return line
  },
}))

const USER = 1
/** The chat with the first one stays open below everything else; that with the other one is opened and left. */
const people = [71, 72] as const
const chatWith = (uid: number) => `/pagesE/chat/chats?ctype=2&uid=${uid}`

// Forty things happen in an order that the seed decides. Whatever fails tells the whole story.
test.each([8, 10, 11, 13, 18, 27])('whatever happens to the user, each text arrives once (%i)', async seed => {
  for (const name of ['error', 'warn', 'info'] as const) vi.spyOn(console, name).mockReturnValue()
  localStorage.loginUser = JSON.stringify({ uid: USER, user_group: 3 })
  ownPages.set('pagesD/index/topic_index', { render: () => '' })
  // The line of the test before has lost its timers, and so have its chats.
  cutLines(true)
  socket.events = emitter()
  unsaid.clear()
  Object.assign(network, GOOD)
  const luck = random(seed + 1000)
  callPortal(() => ({ wait: network.delay, lost: network.isDown ? 'request' : luck.chance(network.losses) ? luck.pick(['request', 'answer']) : undefined }))

  const page = await openPage(chatWith(people[0]))
  const said = new Map<number, string[]>(people.map(uid => [uid, []]))
  const isOwn = (text: string) => text.startsWith(`${seed}：`)
  const arrived = (uid: number) => messagesOf(conversationOf(USER, uid).id).map(({ content }) => content).filter(isOwn).reverse()

  async function say() {
    if (page.find('重新加载')) await page.tap('重新加载')
    if (page.find('.send')?.getAttribute('aria-disabled') !== 'false') return
    const texts = said.get(Number(/uid=(\d+)/.exec(page.address())?.[1]))!
    texts.push(`${seed}：${texts.length}`)
    await page.type('textarea', texts.at(-1)!)
    await page.enter('textarea')
  }

  const { pick, chance, int } = random(seed)
  const cover = (address: string) => { if (stack.length < 5) push(address) }
  const happenings: Record<string, () => unknown> = {
    'says something': say,
    'says something more': say,
    'opens the other chat': () => cover(chatWith(people[1])),
    'opens another page': () => cover('/pagesD/index/topic_index'),
    'goes back': () => stack.length > 1 && page.back(),
    async 'locks the phone'() {
      const unlock = lockPhone()
      if (chance(0.5)) cutLines(chance(0.5))
      await settle(pick([300, 20_000, 90_000]))
      await unlock()
    },
    'is written to'() {
      const userId = pick(people)
      for (let count = pick([1, 1, 25]); count; count--) speak({ chatid: conversationOf(USER, userId).id, userId, content: '在吗？' })
    },
    'loses the line': () => cutLines(chance(0.5)),
    'has no network for a while'() {
      cutLines(chance(0.5))
      network.isDown = true
      setTimeout(() => (network.isDown = false), int(1, 60) * 1000)
    },
    'gets a better or a worse network': () => Object.assign(network, { delay: pick([30, 200, 1500]), losses: pick([0, 0, 0.3]) }),
  }
  const story: string[] = []
  for (let step = 0; step < 40; step++) {
    const [name, happen] = pick(Object.entries(happenings))
    story.push(name)
    await happen()
    await settle(pick([0, 20, 300, 3000, 20_000]))
  }
  Object.assign(network, GOOD)
  await settle(150_000)

  const told = `The user ${story.join(', ')}`
  expect(arrived(people[0]), told).toEqual(said.get(people[0]))
  // What is said after a return may overtake what the chat that was left still had to say.
  expect(arrived(people[1]).sort(), told).toEqual(said.get(people[1])?.sort())
  while (stack.length > 1) await page.back()
  await settle(10_000)
  const shown = page.all('.own .bubble').map(bubble => bubble.textContent!.trim()).filter(isOwn)
  expect(arrived(people[0]).join(), told).toContain(shown.join())
}, 30_000)
