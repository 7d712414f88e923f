import type { Fields } from '@/platform/http'
import type { PagedListOptions } from '@/composables/usePagedList'
import type { Campaign } from './campaigns'
import { campaignHead } from './records'

/** A list of a campaign, and what its replies say of the page around it. `more` is what else they bring. */
export function useCampaignList<Row, More extends object>({ script, head: whose }: Pick<Campaign, 'script' | 'head'>, fields: Fields | (() => Fields), row: Row, more: More, options: PagedListOptions<object, Row> = {}) {
  const list = usePagedList(script, () => (typeof fields === 'function' ? fields() : fields), { ...campaignHead, ...more, list: [row], total_page: 1 }, options)
  const kept = ref(list.first)
  watch(() => list.reply, reply => {
    const { title, topimg, share } = reply
    kept.value = { ...reply, title: kept.value.title || title, topimg: kept.value.topimg.length ? kept.value.topimg : topimg, share }
  })
  return { list, head: computed(() => ({ first: list.first, latest: list.reply, kept: kept.value })[whose]) }
}
