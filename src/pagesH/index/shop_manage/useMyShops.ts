import type { BatchKind } from '@/components/desk/useDesk'
import { useListingActions } from '@/components/desk/useListingActions'
import type { PagedList } from '@/composables/usePagedList'
import type { manageItem } from './records'
import { useMenus } from './useMenus'

type ShopItem = typeof manageItem
type ShopList = Pick<PagedList, 'restart' | 'catchUp'> & { rows: ShopItem[]; renew: (row: ShopItem) => unknown }

/** The kinds of shops, by the number that lists have for them. A batch goes by their place here. */
export const tabs = [{ name: '出租商铺', value: '1' }, { name: '出售商铺', value: '0' }, { name: '转让商铺', value: '2' }]

/** What somebody offers: a list for each kind of shop, with one search for all of them. */
export const [openMyShops, useMyShops] = forSections(() => {
  const keys = ref('')
  const current = ref(tabs[0]?.value ?? '')
  const lists = shallowReactive(new Map<string, ShopList>())
  const list = computed(() => lists.get(current.value))
  const place = computed(() => tabs.findIndex(({ value }) => value === current.value))
  const restart = () => list.value?.restart()

  const listWith = (row: ShopItem) => [...lists.values()].find(({ rows }) => rows.includes(row))

  const menus = useMenus(restart)
  const actions = useListingActions<ShopItem>({
    script: '/shop.php',
    acts: { status: 'statusShop', refresh: 'refreshShop' },
    ms: 3000,
    failed: systemError,
    rows: () => [...lists.values()].flatMap(({ rows }) => rows),
    onDone(row, time) {
      if (time) row.refresh_time = time
      void listWith(row)?.catchUp()
    },
    renew: row => listWith(row)?.renew(row),
  })

  const kind = ref<BatchKind>()
  const isRefresh = computed(() => kind.value?.act === 'patchRefresh')
  /** Of those for rent only what is on the shelf has a box for a refresh. */
  const mayTick = ({ status }: ShopItem) => !isRefresh.value || place.value > 0 || status === 1
  const ticks = useTicks(() => list.value?.rows ?? [], mayTick)
  /** Its mark doesn't follow single rows. */
  const all = ref(false)

  function end() {
    ticks.end()
    all.value = false
  }

  const { submit: confirm } = useSubmit(async () => {
    const ids = ticks.ticked.filter(({ status }) => !isRefresh.value || status === 1).map(({ id }) => id).join()
    if (!ids) return
    if (!(await confirmed('确定要进行批量操作吗?'))) return end()
    const reply = await ask('/shop.php', { act: kind.value?.act, ids, ptype: place.value }, outcome, { busy: '...', mask: true })
    const done = tellOutcome(reply, { over: true, failed: systemError, ms: { success: 6000, refusal: 8000, failed: 6000 } })
    if (reply) end()
    if (done) restart()
  }, { silent: true })

  return {
    keys,
    lists,
    menus,
    actions,
    ticks,
    /** The boxes of one list: they stand only on that in front. */
    ticksOf: (type: string) => ({ on: ticks.on && type === current.value, has: ticks.has }),
    kind,
    all,
    mayTick,
    end,
    confirm,
    start(chosen: BatchKind) {
      end()
      kind.value = chosen
      ticks.start()
    },
    toggleAll() {
      all.value = !all.value
      ticks.tickAll(all.value)
    },
    turn(value: string) {
      end()
      current.value = value
    },
    search(words: string) {
      keys.value = words
      restart()
    },
  }
})
