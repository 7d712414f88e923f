import { showModal } from '@/platform/dialog'
import { ask, outcome } from './ask'
import { loggedIn } from './login'
import { systemError, tellOutcome } from './messages'
import { oneAtATime } from './oneAtATime'

/** Where an estate is followed: on a listing, or on the map. */
const ways = {
  subscribeHouse: { login: '订阅小区动态', end: '订阅' },
  collectHouse: { login: '关注小区', end: '关注' },
}
type Way = keyof typeof ways

const mayFollow = (act: Way) => loggedIn(`登录之后才能${ways[act].login},是否立即登录?`)

const alone = oneAtATime()
const send = (act: Way, hid: number | string, type?: 'cancel' | 'subscribe') =>
  alone([act, hid], async () => tellOutcome(await ask('/esf.php', { act, type, hid }, outcome), { failed: systemError, ms: 3000 }))

/** Tells the user of new listings in an estate, or no longer, which is asked first. Gives whether it is followed now. */
export async function followEstate(act: Way, followed: boolean, hid: number | string) {
  if (!mayFollow(act)) return followed
  const { end } = ways[act]
  const question = { title: '温馨提示', content: `取消${end}后将无法收到新上房源通知?`, confirmText: '确定取消', cancelText: '暂不取消' }
  if (followed && !(await showModal(question))) return followed
  return (await send(act, hid, followed ? 'cancel' : 'subscribe')) ? !followed : followed
}

/** The same where it isn't known whether the user follows the estate: it is never given up. */
export async function subscribeEstate(hid: number | string) {
  if (mayFollow('subscribeHouse')) await send('subscribeHouse', hid)
}
