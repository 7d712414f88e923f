import type { FilterOption } from '@/common/filterOptions'
import { choiceTab, severalTab, type Choice } from '@/components/filter/tabs'
import type { Fields } from '@/platform/http'

/** The filter lists of a collection of homes. */
export const collectionLists = { priceItem: [filterOption], areaItem: [filterOption], unitsItem: [filterOption] }

/** What says nothing isn't sent. */
const read = (options: FilterOption[]) => itemChecked(options.filter(({ value }) => !isEmptys(value, true)))
const says = ({ names }: Choice) => (names.length > 1 ? '多选' : names[0])

/** A ranking or a collection of homes for sale: the filter and the list of a `<sale-collection>`, asked once `state` has its base reply. */
export function useSaleCollection<Row extends { id: unknown }>(
  script: string,
  asked: () => Fields,
  row: Row,
  base: Ref<typeof collectionLists>,
  state: ReturnType<typeof useReply>['state'],
) {
  const filter = useFilter({
    price: choiceTab(base, {
      name: '价格',
      from: [{ list: 'priceItem', range: priceRanges.esfRank }],
      field: ({ value, min, max }) => ({ price: value, minprice: min, maxprice: max }),
    }),
    area: severalTab(base, { name: '面积', from: 'areaItem', field: 'area', says, read }),
    units: severalTab(base, { name: '户型', from: 'unitsItem', field: 'units', says, read }),
  })
  const list = usePagedList(script, () => ({ ac: 'list', ...asked() }), { list: [row], total_page: 0 }, { after: state, filter, known: ({ id }) => id })

  useListAtLogin(list)
  return { state, filter, list, bar: usePinnedFilter(filter) }
}
