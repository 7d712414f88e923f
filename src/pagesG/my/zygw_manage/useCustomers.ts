import { groupsTab } from '@/components/filter/tabs'
import { datesTab } from './datesTab'
import { baseReply, customerItem, GRABBED, type CustomerItem } from './records'

/** A consultant's customers of the three kinds, of which one is shown, and what is done with one of them. */
export function useCustomers() {
  const page = usePageTools()
  const stype = page.text('stype')
  const type = ref('chat')
  const keys = ref('')

  const { reply: base, state } = useReply('/user.php', { ac: 'customerBase', stype }, baseReply, {
    onReply: ({ tabList }) => { if (stype) type.value = (tabList.find(({ checked }) => checked) ?? tabList[0])?.value ?? type.value },
  })
  const filter = useFilter(
    {
      level: groupsTab(base, { name: '等级', groups: [{ list: 'optionData1', field: 'level' }] }),
      progress: groupsTab(base, { name: '进度', groups: [{ list: 'optionData2', field: 'jindu' }] }),
      dates: datesTab(),
      needs: groupsTab(base, {
        name: '需求',
        groups: [
          { name: '户型', list: 'optionData3', field: 'units' },
          { name: '面积', list: 'optionData4', field: 'areas' },
          { name: '单价', list: 'optionData5', field: 'prices' },
        ],
      }),
    },
    () => {
      list.restart()
    },
  )

  const badge = (of: string, count: number) => base.value.tabList.filter(({ value }) => value === of).forEach(tab => (tab.badge = count))
  /** What a customer is known by in the operations of their tab. */
  const idOf = ({ id, cid }: CustomerItem) => (type.value === 'chat' ? cid : id)
  const fields = () => ({ ac: `${type.value}Customer`, ...(type.value !== 'store' && { keys: keys.value, ...filter.request() }) })
  const list = usePagedList('/user.php', fields, { list: [customerItem], total_page: 0, total_num: 0, tab_badge: 0 }, {
    after: state,
    active: () => !filter.open,
    known: idOf,
    onReply: ({ tab_badge }) => badge(type.value, tab_badge),
  })

  const alone = oneAtATime()
  const telling = { success: '', failed: systemError }

  return {
    base,
    filter,
    list,
    type,
    keys,
    idOf,
    choose(value: string) {
      filter.close()
      type.value = value
      list.restart()
      page.scrollTo(0, 'instant')
    },
    search(words: string) {
      keys.value = words
      list.restart()
    },
    /** The consultant takes over somebody who was entrusted to them, and gets to see the number. */
    receive: (row: CustomerItem) =>
      alone(row.id, async () => {
        const reply = await ask('/user.php', { act: 'assignCustomerReceived', id: row.id }, outcome, { busy: '...' })
        const done = tellOutcome(reply, { ...telling, ms: { refusal: 4000, failed: 5000 } })
        if (done) await new Promise<void>(resolve => page.after(1000, resolve))
        // A touch without an answer may have gone through.
        if (type.value === 'assign') await list.renew(row)
      }),
    /** Whoever is first has the customer, be it by a touch whose answer got lost. */
    grab: (row: CustomerItem) =>
      alone(row.id, async () => {
        const { id, needid, cuid } = row
        const reply = await ask('/user.php', { act: 'storeCustomerGet', id, needid, cuid }, { ...outcome, tab_badge: 0, user_state: 0 }, { busy: '...' })
        tellOutcome(reply, { ...telling, ms: 3500 })
        const won = reply?.status === 'success'
        if (!reply && type.value === 'store') void list.renew(row)
        if (!won && !reply?.user_state) return
        row.user_state = won ? GRABBED : reply.user_state
        badge('store', reply.tab_badge)
        // Without a number and a chat nobody could be reached.
        if (type.value === 'store' && row.user_state === GRABBED && !row.phone && !row.chat_url) await list.renew(row)
      }, Infinity),
    drop: (row: CustomerItem) =>
      alone(row.id, async () => {
        const done = tellOutcome(await ask('/user.php', { act: 'storeCustomerDel', id: row.id }, outcome), { ...telling, ms: 3500 })
        // The ids of another tab are others' by then.
        if (type.value !== 'store') return
        if (done) list.remove(row)
        else await list.renew(row)
      }),
  }
}
