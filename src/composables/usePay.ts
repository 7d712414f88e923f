import { ask, outcome, polled, type AskOptions } from '@/common/ask'
import { getPlatform } from '@/common/device'
import { loginUid } from '@/common/loginUser'
import { showToastNone } from '@/common/messages'
import { getOwnText, setOwnText } from '@/common/ownTexts'
import { savePicture } from '@/common/pictures'
import { loginByWeixin } from '@/platform/accounts'
import { showModal } from '@/platform/dialog'
import type { Fields } from '@/platform/http'
import { payByWeixin, paymentOrder } from '@/platform/payment'
import { showLoading } from '@/platform/toast'
import { hasService } from '@/platform/trial'
import { useCountdown } from './useCountdown'
import { usePageTimers } from './usePageTimers'
import { usePoller } from './usePoller'
import { useSubmit } from './useSubmit'

/** For how long the last question about an order may keep back that it has ended, in ms. */
const PATIENCE = 5000

/** The user scans a code with the messaging app, or this app opens that one. */
export type PayRoad = 'code' | 'app'

const usualTexts = {
  preparing: '准备中...',
  /** From the order on; empty: no busy mark while the user pays. */
  paying: '支付中...',
  noOrder: '获取支付信息失败,请稍后重试',
  unpaid: '付款失败,请稍后重试!',
  left: '已放弃付款!',
  /** For somebody who has it already, on the app road; without it the server's "exist" is a failed order. */
  exists: '',
  codeSaved: '支付二维码已保存到相册,赶紧使用微信扫码支付吧!',
  giveUp: '放弃支付',
}

export interface PayOptions<Reply, Thing = void> {
  /**
   * What is bought (`actype`), its `subject`, `body` and `total_fee` in yuan, and the fields of its kind. A page that sells
   * several things gives one to `pay`.
   */
  order: (road: PayRoad, thing: Thing) => Fields
  /** The kind's own fields of the question whether the order is paid, taken when it is made. */
  check?: () => Fields
  /** What the page reads of the replies, beside their outcome. */
  shape?: Reply
  onPaid: (reply: Reply, thing: Thing) => void
  /** It was bought before: in place of an order the reply has an `info`, which stands in the shape as `optional`. */
  onOwned?: (reply: Reply, thing: Thing) => void
  /** The systems where the user gets a code. */
  codeOn?: string[]
  /** Giving up also ends the wait for a payment by the saved code. */
  giveUpEnds?: boolean
  /** The check's operation; '' for none, where the phone's word is enough. */
  checkAc?: 'checkResult' | 'checkResults' | ''
  /** Where the payer's identity is kept on the phone. */
  openidKey?: string
  /** The payer has logged in for this payment. */
  onOpenid?: (openid: string) => void
  texts?: Partial<typeof usualTexts>
}

interface Order<Thing> {
  thing: Thing
  trade_no: string
  /** Who bought it, and the kind's own fields. */
  fields: Fields
  ended?: true
}

/** Sells something: makes the order, lets the user pay, and tells the page once when it is paid. `<pay-code>` shows the code. */
export function usePay<Reply extends object = object, Thing = void>(options: PayOptions<Reply, Thing>) {
  const { onPaid, onOwned, codeOn = ['ios', 'h5'], giveUpEnds = false, checkAc = 'checkResult', openidKey = 'openid' } = options
  const texts = { ...usualTexts, ...options.texts }
  const answer = { ...outcome, ...options.shape } as typeof outcome & Reply
  const { after, isClosed } = usePageTimers()
  const state = reactive({ show: false, code: '', expire: '', expired: false })
  const countdown = useCountdown(() => state.expire)
  const toast = (text: string) => showToastNone(text, 3000)
  const tellUnsure = () => toast('支付结果确认中,请稍后查看')
  const alert = (content: string) => void showModal({ content, showCancel: false })

  /** Makes an order; gives nothing when there is none to pay, and the user knows why. */
  async function getOrderInfo(road: PayRoad, thing: Thing, openid = '') {
    const [script, busy] = road === 'code' ? ['/wxPay/native.php', texts.preparing] : ['/wxPay/index.php', texts.paying || undefined]
    const uid = loginUid()
    const fields = { uid, ...options.check?.() }
    const order = { payment: 'wxpay', uid, openid, objtype: '', objval: '', ...options.order(road, thing) }
    const reply = await ask(script, order, { trade_no: '', code: '', expire: '', data: paymentOrder, ...answer }, { post: true, busy, mask: true })
    if (isClosed()) return
    if (reply?.status === 'success') return { ...reply, order: { thing, trade_no: reply.trade_no, fields } }

    if (reply && onOwned && Reflect.get(reply, 'info')) onOwned(reply, thing)
    else if (reply?.status === 'exist' && texts.exists) toast(road === 'app' ? texts.exists : reply.message)
    else if (road === 'app') alert(texts.noOrder)
    else toast('出现问题，请稍后重试')
  }

  const checkPayResult = ({ trade_no, fields }: Order<Thing>, options: AskOptions) =>
    ask('/wxPay/check.php', { ac: checkAc, trade_no, ...fields }, { result: '', ...answer }, { post: true, ...options })

  const isPaid = ({ status, result }: { status: string; result: string }) => status === 'success' && result === 'complete'

  async function poll(order: Order<Thing>) {
    if (order.trade_no) return checkPayResult(order, polled)
    stopWaiting()
  }

  const poller = usePoller(poll, (reply, order, isLast) => {
    if (isLast && isPaid(reply)) {
      stopWaiting()
      state.show = false
    } else if (isLast && reply.status === 'error') poller.stop()
    // Several answers may tell of one payment.
    if (!isPaid(reply) || order.ended) return
    order.ended = true
    onPaid(reply, order.thing)
  })

  function stopWaiting() {
    poller.stop()
    countdown.stop()
  }

  // It may have been paid just before its end, or while the phone slept.
  watch(() => countdown.over, async over => {
    if (!over) return
    await Promise.race([poller.end(), new Promise<void>(resolve => after(PATIENCE, resolve))])
    state.expired = countdown.over
  })

  async function nativePay(thing: Thing) {
    const reply = await getOrderInfo('code', thing)
    if (!reply) return
    Object.assign(state, { show: true, code: reply.code, expire: reply.expire })
    countdown.start()
    state.expired = countdown.over
    // The order before may have been paid by its saved code a moment ago.
    void poller.end()
    if (!state.expired) poller.start(reply.order)
  }

  async function loginMpWeixin() {
    const { openid = '' } = (await loginByWeixin()) ?? {}
    if (openid) {
      setOwnText(openidKey, openid)
      options.onOpenid?.(openid)
    }
    return openid
  }

  /** Paid in the app, but not yet in the server's books, by what was ordered: nobody should pay for the same again. */
  const unsure = new Map<string, Order<Thing>>()

  async function weixinPay(thing: Thing) {
    if (!hasService('微信支付')) return
    const ordered = JSON.stringify([loginUid(), options.order('app', thing)])
    const before = unsure.get(ordered)
    if (before && !before.ended) return findOut(before, ordered)
    const openid = getOwnText(openidKey) || (await loginMpWeixin())
    if (isClosed()) return
    if (!openid) return alert('出现意外错误,请稍后重试')
    const reply = await getOrderInfo('app', thing, openid)
    if (!reply) return
    const hide = texts.paying ? showLoading(texts.paying, { mask: true }) : () => {}
    try {
      const payment = await payByWeixin({ ...reply.data, signType: 'MD5' })
      if (isClosed()) return
      if (payment === 'unpaid') toast(texts.unpaid)
      else if (payment === 'left') alert(texts.left)
      else if (checkAc) {
        // The server may need a moment to hear of it.
        await new Promise<void>(resolve => after(1500, resolve))
        await findOut(reply.order, ordered)
      } else if (payment === 'paid') onPaid(reply, thing)
      else tellUnsure()
    } finally {
      hide()
    }
  }

  /** Asks how a payment in the app has ended; as long as nobody knows it is asked again, by itself and at the next touch. */
  async function findOut(order: Order<Thing>, ordered: string) {
    const reply = await checkPayResult(order, { busy: texts.paying, mask: true })
    if (isClosed() || order.ended) return
    unsure.delete(ordered)
    if (reply && isPaid(reply)) {
      order.ended = true
      return onPaid(reply, order.thing)
    }
    if (reply?.status === 'error') return toast('没有查询到付款信息!')
    unsure.set(ordered, order)
    poller.start(order)
    tellUnsure()
  }

  const { submit: pay } = useSubmit((thing: Thing) => (codeOn.includes(getPlatform()) ? nativePay(thing) : weixinPay(thing)))

  return reactive({
    ...toRefs(state),
    countdown,
    giveUpText: texts.giveUp,
    pay,
    /** Hides the code. It may have been saved, so a payment by it is still waited for; where the seller wants otherwise, only one of a moment ago is found. */
    closeEwm() {
      state.show = false
      if (!giveUpEnds) return
      countdown.stop()
      void poller.end()
    },
    async saveCode() {
      if (await savePicture(state.code)) showToastNone(texts.codeSaved, 6000)
      else toast('二维码保存失败,请稍后重试!')
    },
  })
}

/** What shows the code, whatever it is for. */
export type Payment = Omit<ReturnType<typeof usePay>, 'pay'>
