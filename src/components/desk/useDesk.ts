import type { PagedList } from '@/composables/usePagedList'
import type { Filter } from '@/composables/useFilter'

/** What can be done with several listings at once, in the order of the menu. */
export const batchKinds = [
  { name: '批量上架', act: 'patchShow' },
  { name: '批量下架', act: 'patchUnder' },
  { name: '批量刷新', act: 'patchRefresh', listedOnly: true },
  { name: '批量预约', button: '预约刷新', act: 'patchOrder', listedOnly: true },
  { name: '批量删除', act: 'patchDel' },
]

export type BatchKind = (typeof batchKinds)[number]

export const auth = {
  name: '',
  total_pub: '',
  have_pub_count: '',
  total_puton: '',
  have_on_count: '',
  day_order_refresh: 0,
  sy_order_refresh_count: '',
  day_refresh: '',
  sy_refresh_count: '',
}

export interface Listing {
  id: number
  /** 1 on the shelf, 2 taken off, 3 being reviewed, 4 and 5 deleted, 6 not on the shelf yet. */
  status: number
}

interface DeskOptions {
  /** 0 homes for sale, 1 homes for rent. */
  ptype: 0 | 1
  list: Pick<PagedList, 'restart' | 'refreshAll'> & { rows: Listing[] }
  filter: Pick<Filter, 'open' | 'close'>
  /** A batch has gone through. */
  onBatch?: () => void
  /** For how long the outcome of a batch can be read, and that the quota hasn't come, in ms. */
  readFor: { success: number; refusal: number; failed: number; quota: number }
  /** A user without listings reads so in place of the batch menu. */
  onNothing?: () => void
}

/** The desk of somebody who offers homes: what is done with several listings at once, and how much of it the portal allows. */
export function useDesk({ ptype, list, filter, onBatch = list.restart, readFor, onNothing }: DeskOptions) {
  const kind = ref<BatchKind>()
  const menu = ref(false)
  const ticks = useTicks(() => list.rows, ({ status }) => !kind.value?.listedOnly || status === 1)
  const {
    reply: quota,
    state,
    refresh: askQuota,
  } = useReply('/user.php', { ac: 'my_esf_auth' }, auth, { onFail: () => showToastNone('出现错误,请稍后重试!', readFor.quota) })
  const showsQuota = ref(false)

  const kinds = computed(() => batchKinds.filter(({ act }) => act !== 'patchOrder' || quota.value.day_order_refresh > 0))
  const { end } = ticks
  watch(() => filter.open, open => open && end())

  let outdated = false
  onRefresh('listing_top', () => (outdated = true), ({ type }) => type === ptype)
  onPageShow(() => {
    if (outdated) list.refreshAll()
    outdated = false
  })

  function openMenu() {
    filter.close()
    if (onNothing && !list.rows.length) onNothing()
    else menu.value = true
  }

  function start(chosen: BatchKind) {
    kind.value = chosen
    ticks.start()
  }

  function toggle(row: Listing) {
    if (kind.value?.listedOnly && row.status !== 1) showToastNone('该房源未上架,不能进行此操作!', 2500)
    else ticks.toggle(row)
  }

  function toggleAll() {
    if (!ticks.toggleAll()) showToastNone('没有可操作的房源!', 2500)
  }

  const { submit: confirm } = useSubmit(async () => {
    const { act, listedOnly } = kind.value ?? {}
    const ids = ticks.ticked.map(({ id }) => id).join()
    if (!ids) return showToastNone(listedOnly ? '请选择已上架的房源进行操作!' : '请选择房源进行操作!', 2500)
    if (act === 'patchOrder') {
      end()
      return push(`/pagesG/my/esf_order_refresh?ptype=${ptype}&ids=${ids}`)
    }
    if (!(await confirmed('确定要进行批量操作吗?'))) return end()
    const reply = await ask('/esf.php', { act, ids, ptype }, outcome, { busy: '...', mask: true })
    const done = tellOutcome(reply, { over: true, failed: systemError, ms: readFor })
    // Without an answer the same can be tried again.
    if (reply) end()
    if (done) onBatch()
  }, { silent: true })

  function openQuota() {
    filter.close()
    end()
    askQuota()
    showsQuota.value = true
  }

  return reactive({ kind, kinds, menu, ticks, openMenu, start, end, toggle, toggleAll, confirm, quota, quotaState: state, showsQuota, openQuota })
}

export type Desk = ReturnType<typeof useDesk>
