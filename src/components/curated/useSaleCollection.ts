import { filterOption, itemChecked, type FilterOption } from '@/common/filterOptions'
import { priceRanges } from '@/common/priceRange'
import { choiceTab, severalTab } from '@/components/filter/tabs'
import type { Fields } from '@/platform/http'

/** The filter lists of a collection of homes. */
export const collectionLists = { priceItem: [filterOption], areaItem: [filterOption], unitsItem: [filterOption] }

/** What says nothing isn't sent. */
const read = (options: FilterOption[]) => itemChecked(options.filter(({ value }) => !isEmptys(value, true)))
const several = () => '多选'

/** A ranking or a collection of homes for sale: the filter and the list of a `<sale-collection>`, asked once `state` has its base reply. */
export function useSaleCollection<Row extends object>(script: string, asked: () => Fields, row: Row, base: Ref<typeof collectionLists>, state: ReturnType<typeof useReply>['state']) {
  const filter = useFilter(
    {
      price: choiceTab(base, { name: '价格', kinds: [{ list: 'priceItem', range: priceRanges.esfRank }], fields: ({ value, min, max }) => ({ price: value, minprice: min, maxprice: max }) }),
      area: severalTab(base, { name: '面积', list: 'areaItem', field: 'area', several, namesAny: true, read }),
      units: severalTab(base, { name: '户型', list: 'unitsItem', field: 'units', several, namesAny: true, read }),
    },
    () => list.restart(),
  )
  const list = usePagedList(script, () => ({ ac: 'list', ...asked(), ...filter.request() }), { list: [row], total_page: 0 }, { after: state, active: () => !filter.open })

  return { state, filter, list, bar: usePinnedFilter(filter) }
}
