import { choiceTab, groupsTab } from '@/components/filter/tabs'
import { settings } from '@/settings'

/** The server is told an option's number, so their order is settled with it. */
const options = (first: string, ...others: string[]) => [first, ...others].map((name, value) => ({ name, value, checked: value === 0 }))

/** What homes for rent can be looked for by. */
export function useRentFilter(search: () => void) {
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
  const one = (name: string, list: 'dist' | 'price' | 'units') => choiceTab(lists, { name, late: true, kinds: [{ list }], fields: ({ value }) => ({ [list]: value }) })
  const group = (name: string, list: 'htype' | 'hdec' | 'rtype' | 'utype' | 'order', rule = singleSelect) => ({ name, list, field: list, rule })

  return useFilter(
    {
      district: one('区域', 'dist'),
      price: one('租金', 'price'),
      rooms: one('户型', 'units'),
      more: groupsTab(lists, { name: '更多', late: true, groups: [group('类型', 'htype'), group('装修', 'hdec', toggleSelect), group('方式', 'rtype'), group('来源', 'utype'), group('排序', 'order')] }),
    },
    search,
  )
}
