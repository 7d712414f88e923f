import { choiceTab, groupsTab } from '@/components/filter/tabs'
import { settings } from '@/settings'
import MorePanel from './MorePanel.vue'

/** The server is told an option's number, so their order is settled with it. */
const options = (first: string, ...others: string[]) => [first, ...others].map((name, value) => ({ name, value, checked: value === 0 }))

/** What homes for rent can be looked for by. Requests say nothing of a tab until something has been chosen there. */
export function useRentFilter() {
  const lists = ref({
    dist: options('不限', ...settings.cityDistricts),
    price: options('不限', '500以下', '500-1000', '1000-1500', '1500-2000', '2000-3000', '3000-4500', '4500以上'),
    units: options('不限', '一室', '二室', '三室', '四室', '五室', '五室以上'),
    htype: options('不限', '普通住宅', '别墅', '公寓', '经济适用房', '商住楼', '写字楼'),
    hdec: options('', '毛坯', '简装', '中装', '精装', '豪华装修').slice(1),
    rtype: options('不限', '整套出租', '单间出租', '床位出租'),
    utype: options('全部', '个人', '经纪人'),
    order: options('默认', '租金升序', '租金降序', '面积升序', '面积降序'),
  })

  function one(name: string, list: 'dist' | 'price' | 'units') {
    const tab = choiceTab(lists, { name, from: list, field: list })
    const { choose, request } = tab
    let isUsed = false
    return Object.assign(tab, {
      choose(index: number) {
        isUsed = true
        choose(index)
      },
      request: () => (isUsed ? request() : {}),
    })
  }

  /** What the last "确定" has said. */
  let confirmed: Record<string, string | number> = {}
  const group = (name: string, list: 'htype' | 'hdec' | 'rtype' | 'utype' | 'order', rule = singleSelect) => ({ name, list, field: list, rule })
  const more = groupsTab(lists, {
    name: '更多',
    groups: [group('类型', 'htype'), group('装修', 'hdec', toggleSelect), group('方式', 'rtype'), group('来源', 'utype'), group('排序', 'order')],
    marks: () => Object.values(confirmed).some(value => !isEmptys(value, true)),
  })
  const { request } = more
  const filter = useFilter({
    district: one('区域', 'dist'),
    price: one('租金', 'price'),
    rooms: one('户型', 'units'),
    more: Object.assign(more, {
      panel: MorePanel,
      confirm: () => void (confirmed = request()),
      request: () => confirmed,
      /** The first choices stand there again, but the list goes on with what was confirmed last. */
      putBack() {
        more.clear()
        more.applied()
        filter.close()
      },
    }),
  })
  return filter
}
