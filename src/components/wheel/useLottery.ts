import { forPage } from '@/frame/errand'
import { deviceUuid } from '@/platform/device'
import type PrizeWheel from './PrizeWheel.vue'
import { lotteryReply } from './records'

interface LotteryOptions {
  script: string
  /** What the portal chooses the lottery by. */
  about: Record<string, string>
}

/** Draws a prize: the portal decides, and the wheel turns there before the user reads it. One draw at a time. */
export function useLottery({ script, about }: LotteryOptions, wheel: Readonly<Ref<InstanceType<typeof PrizeWheel> | null>>) {
  const { reply: info, state, refresh, makeSure, outdate } = useReply(script, { ac: 'lottery_prize', ...about }, lotteryReply, { busy: '加载中...' })
  const ready = ref(false)
  const drawing = ref(false)
  /** The next draw is for whoever was faster than the wheel's pictures. */
  let waits = false
  // The projects and gifts that the page leads to bring points, or cost some.
  onPageAgain(() => drawing.value || refresh())

  function draw() {
    if (drawing.value) return
    if (info.value.login === 'true' && !loggedIn('登录之后才可参与抽奖,是否立即登录?')) return
    if (info.value.lottery !== 'true') return showToastNone('活动暂时还未开启!', 3000)
    drawing.value = true
    if (ready.value) turn()
    else waits = true
  }

  watch(ready, stands => stands && waits && turn())

  async function turn() {
    waits = false
    outdate()
    const fields = { act: 'doPrize', ...about, sn: getDeviceId(), deviceid: deviceUuid(), device: deviceText() }
    // What the answer doesn't tell stays as it is.
    const { doCount, jifen } = info.value
    const reply = await ask(script, fields, { ...outcome, doCount, jifen, win: { id: '' } })
    // A draw may have been paid for although its answer got lost: that is looked up before anybody pays for another one.
    if (!reply) await makeSure()
    if (tellOutcome(reply, { success: '', failed: state.asking || state.failed || info.value.doCount < doCount ? '没有收到结果,请先查看中奖记录' : systemError, ms: 3000 })) {
      Object.assign(info.value, { doCount: reply.doCount, jifen: reply.jifen })
      const index = info.value.prize.findIndex(({ id }) => id === reply.win.id)
      await forPage(wheel.value?.spin(Math.max(0, index)) ?? Promise.resolve(), { ofWrite: true })
      showAlert(reply.message)
    } else if (reply) void makeSure()
    drawing.value = false
  }

  /** Sharing the lottery brings further draws. */
  async function shared() {
    if (!info.value.share.addLottery) return
    const reply = await ask(script, { act: 'shareLottery', obj: 'jflottery', ...about }, { ...outcome, doCount: info.value.doCount })
    if (tellOutcome(reply, { ms: 2500 })) info.value.doCount = reply.doCount
    // The record may have been on its way meanwhile.
    if (!reply || state.asking) void makeSure()
  }

  return { info, state, ready, drawing, draw, shared }
}
