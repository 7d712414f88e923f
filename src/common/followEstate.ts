import { showModal } from '@/platform/dialog'
import { showToast } from '@/platform/toast'
import { ask, outcome } from './ask'
import { checkLogin, chkLoginModal, loginUid } from './login'
import { showReply } from './messages'

/** Where an estate is followed: on a listing, or on the map. */
const ways = {
  subscribeHouse: { login: '订阅小区动态', end: '订阅' },
  collectHouse: { login: '关注小区', end: '关注' },
}

/** Tells the user of new listings in an estate, or no longer, which is asked first. Gives whether it is followed now. */
export async function followEstate(act: keyof typeof ways, followed: boolean, hid: number | string, backurl: string) {
  const { login, end } = ways[act]
  if (!checkLogin()) {
    chkLoginModal({ title: '提示', content: `登录之后才能${login},是否立即登录?`, backurl })
    return followed
  }
  const question = { title: '温馨提示', content: `取消${end}后将无法收到新上房源通知?`, confirmText: '确定取消', cancelText: '暂不取消' }
  if (followed && !(await showModal(question))) return followed
  const reply = await ask('/esf.php', { act, type: followed ? 'cancel' : 'subscribe', hid, uid: loginUid() }, outcome)
  if (reply) showReply(reply, 3000)
  else showToast('系统错误,请稍后重试', { duration: 3000 })
  return reply?.status === 'success' ? !followed : followed
}
