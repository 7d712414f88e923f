import { dayWithin, daysFrom } from '@/components/form/days'
import { appEvents } from '@/frame/events'
import { blankOrder, orderFields, orderInfo, wrongOrder } from './order'

/** The period ends at most so many days after it begins. */
const LONGEST = 14

/** An order for scheduled refreshes. After every change the portal tells whether it would take it. */
export function useRefreshOrder(ids: string, ptype: number) {
  const page = usePageTools()
  const order = ref(blankOrder(orderInfo))
  const { reply: info, state } = useReply('/esf.php', { ac: 'orderRefersh_new', ids }, orderInfo, {
    auto: Boolean(ids),
    busy: '...',
    mask: true,
    onReply: reply => (order.value = blankOrder(reply)),
  })

  /** What speaks against the order for now. */
  const hint = ref('')
  let run = 0
  const send = (ref_msg_type: 1 | 2) => ask('/esf.php', { act: 'patchOrderRefresh_new', ids, ptype, ...orderFields(order.value), ref_msg_type }, outcome)

  async function check() {
    // It would be refused for the refreshes that have just been booked.
    if (form.state.busy || form.state.done) return
    const mine = ++run
    hint.value = wrongOrder(order.value, info.value) ?? ''
    if (hint.value) return
    const reply = await send(2)
    if (mine === run && reply?.status !== 'success') hint.value = reply?.message ?? systemError
  }
  // Another order is a new beginning, and no change.
  watch(order, (now, before) => now === before && check(), { deep: true })

  /** Where the period may end. */
  const ends = computed(() => {
    const { start } = order.value
    return { from: start || info.value.min_date, to: start && daysFrom(start, LONGEST) }
  })

  const form = useSubmit(
    async () => {
      run++
      const wrong = wrongOrder(order.value, info.value)
      if (wrong) return showToastNone(wrong, 3000)
      hint.value = ''
      const reply = await send(1)
      if (!reply) return showPopMessage('error', systemError, 6000)
      if (reply.status !== 'success') return showToastNone(reply.message, 3000)
      appEvents.emit('esf_update', { refresh: true, type: ptype })
      showPopMessage('success', reply.message, 6000)
      page.leave(6000)
      return true
    },
    { busy: '...', mask: true, once: true },
  )

  return reactive({
    info,
    state,
    order,
    hint,
    ends,
    form,
    begin(day: string) {
      order.value.start = day
      if (order.value.end) order.value.end = dayWithin(order.value.end, ends.value)
    },
    end(day: string) {
      if (order.value.start) order.value.end = day
      else hint.value = '请先设置预约周期开始时间'
    },
    addTime() {
      const { max_fixed, start_hour, start_min } = info.value
      if (order.value.times.length < max_fixed) return void order.value.times.push(start_hour * 60 + start_min)
      run++
      hint.value = `超出添加数量,最多设置${max_fixed}个`
      page.after(2000, check)
    },
  })
}
