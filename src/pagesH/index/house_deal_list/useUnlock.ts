import { useLook } from '@/components/deals/useLook'
import { priceRow, projectPrices, type PriceRow, type ProjectPrices } from './records'

const SCRIPT = '/user_houses_prices.php'
const priced = { info: optional({}) }

type Way = 'pay_jifen' | 'pay_assets' | 'money'

/** Shows prices: that of a home on offer at once, one by contract for points, from the balance or for money. */
export function useUnlock(
  hid: string,
  base: Ref<ProjectPrices>,
  list: { rows: PriceRow[]; renew: (row: PriceRow) => Promise<PriceRow | undefined>; refresh: () => Promise<void>; restart: () => Promise<void> },
) {
  const way = ref<Way>()
  const ways = computed(() => {
    const { info, pay } = base.value
    const all: { way: Way; text: string; earn?: string }[] = [
      { way: 'pay_jifen', text: pay.pay_jifen_msg, earn: info.jifen_url },
      { way: 'pay_assets', text: pay.pay_assets_msg },
      { way: 'money', text: pay.pay_money_msg },
    ]
    return all.filter(({ way, text }) => text || way !== 'money')
  })

  /** The row of a deal, wherever it stands by now. */
  const rowOf = (deal: PriceRow) => list.rows.find(({ id, pricetype }) => id === deal.id && pricetype === deal.pricetype) ?? deal

  /** A deal is paid for: the reply brings its price, or the row is asked for again. */
  async function deliver(deal: PriceRow, info?: object) {
    const row = rowOf(deal)
    prices.answered(deal)
    if (info) return void Object.assign(row, fill(priceRow, { ...row, ...info }))
    await list.renew(row)
    // A price that hasn't come mustn't stand there as if it were for sale again.
    if (!row.check && list.rows.includes(row)) void list.restart()
  }

  let told = 0
  /** Points and money have become more, or less. What was asked for before a payment doesn't know of it. */
  async function askPay() {
    const mine = ++told
    const reply = await ask(SCRIPT, { ac: 'list_base', hid }, projectPrices)
    if (reply && mine === told) base.value.pay = reply.pay
  }

  const once = payOnce()
  const { submit: payFrom } = useSubmit(async (act: 'pay_jifen' | 'pay_assets', deal: PriceRow) => {
    const send = () => ask(SCRIPT, { act, id: deal.id }, { ...outcome, ...priced, pay_jifen_msg: '', pay_assets_msg: '' })
    const reply = await once(deal.id, send, async () => (await list.renew(rowOf(deal)))?.check)
    if (reply === true) {
      prices.answered(deal)
      return askPay()
    }
    const text = `${act}_msg` as const
    if (reply?.[text]) {
      told++
      base.value.pay[text] = reply[text]
    }
    if (tellOutcome(reply, { ms: { success: 2000, refusal: 4000 } })) deliver(deal, reply.info)
  }, { busy: '支付中...' })

  function paid({ info }: typeof priced, deal: PriceRow) {
    showToastSuccess('支付成功!', 3000)
    deliver(deal, info)
  }
  const payment = usePay<typeof priced, PriceRow>({
    order: (_, { id }) => ({ actype: 'housePrice', subject: '房价成交信息查看', body: '房价成交信息查看', total_fee: base.value.pay.money, price_id: id }),
    shape: priced,
    onPaid: paid,
    onOwned: paid,
  })

  async function lookAtSpecial(deal: PriceRow) {
    const reply = await ask(SCRIPT, { act: 'look_specialprice', id: deal.id, hid, nickname: getLoginUser().nickname, phone: getUserPhone() }, outcome, {
      busy: '...',
    })
    if (tellOutcome(reply, { success: '', ms: { refusal: 3000 } })) deliver(deal, { check: true })
  }

  const prices = useLook<PriceRow>({
    log: ({ id }) => logPrices('pay_add_visit', { hid, id }),
    isClear: ({ check }) => check,
    costs: ({ pricetype }) => pricetype !== 2,
    async open(deal) {
      if (deal.pricetype === 2) await lookAtSpecial(deal)
      else if (way.value === 'money') await payment.pay(deal)
      else if (way.value) await payFrom(way.value, deal)
    },
  })

  // The code takes the sheet's place.
  watch(() => payment.show, show => {
    if (show) way.value = prices.asked.value = undefined
  })

  // Whoever went away may have earned points, or spent some.
  onPageAgain(askPay)
  // Somebody else has paid for other prices.
  whenChanged(loginUid, list.refresh)

  return {
    ...prices,
    payment,
    ways,
    way,
    confirm() {
      if (!way.value) showToastNone('请选择支付方式', 3000)
      else if (way.value === 'money' && base.value.pay.money <= 0) showToastNone('金额错误,请稍后重试', 3000)
      else if (prices.asked.value) prices.unlock(prices.asked.value)
    },
  }
}
