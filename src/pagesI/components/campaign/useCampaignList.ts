import type { Fields } from '@/platform/http'
import type { PagedListOptions } from '@/composables/usePagedList'
import type { Campaign } from './campaigns'
import { listHead } from './records'

/** The fields that say something. */
const told = (record: object) => Object.fromEntries(Object.entries(record).filter(([, value]) => value !== '' && !(Array.isArray(value) && !value.length)))

/** A list of a campaign, and what its replies say of the page around it. */
export function useCampaignList<Row>(
  { script, head: whose }: Pick<Campaign, 'script' | 'head'>,
  fields: () => Fields,
  row: Row,
  options: PagedListOptions<object, Row> = {},
) {
  const list = usePagedList(script, fields, { ...listHead, list: [row], total_page: 1 }, options)
  const head = ref<typeof listHead>(list.first)

  watch(
    () => list.reply,
    reply => {
      const before = head.value
      if (whose === 'first') head.value = list.first
      // An end that has been told stays.
      else if (whose === 'latest') head.value = { ...reply, endtime: reply.endtime || before.endtime }
      else head.value = { ...reply, ...told(before), title: '', share: reply.share }
    },
  )

  return { list, head }
}
