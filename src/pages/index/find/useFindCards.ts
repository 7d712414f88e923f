/*
 * Sets up `usePagedList` for the cards of `/find2025.php` and has them measured after each reply,
 * to learn which posts were seen.
 */
import { findItem } from '@/components/discover/cards'
import type { PagedListOptions } from '@/composables/usePagedList'
import type { Fields } from '@/platform/http'

const reply = { list: [findItem], total_page: 0, title: '', share: shareData }

/** Cards in two columns; which of the users' posts were seen is reported. */
export function useFindCards(data: () => Fields, options: PagedListOptions<typeof reply, typeof findItem> = {}) {
  const { measure } = useSeenReport(ids => ask('/find2025.php', { act: 'userContentViews', ids: ids.join() }, outcome))

  return usePagedList('/find2025.php', data, reply, {
    known: card => card.ikey,
    columns: 'appended',
    ...options,
    // Stands after `...options`, or the caller's handler would replace it instead of being called
    // by it.
    onReply(answer, p) {
      options.onReply?.(answer, p)
      // Vue has drawn the new cards only by the next tick.
      nextTick(measure)
    },
  })
}
