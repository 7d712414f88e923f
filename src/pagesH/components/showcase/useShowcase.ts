import { deviceUuid } from '@/platform/device'
import type { Fields } from '@/platform/http'
import { showcaseHead, showcaseItem } from './records'

export interface ShowcaseOptions {
  /** What both the page's head and its rows are asked with. */
  about?: { hid: string; keys: string }
  /** What else the rows are asked with. */
  narrowed?: () => Fields
  busy?: string
}

/** A list for `<showcase-page>`: `more` is what its head has besides. */
export function useShowcase<More extends object>(script: string, more: More, { about, narrowed, busy }: ShowcaseOptions = {}) {
  const page = usePageTools()
  const keys = ref(about?.keys ?? '')
  const { reply: head, state } = useReply(
    script,
    { ac: 'base', ...about, url: encodeURIComponent(page.address), deviceid: deviceUuid() },
    { ...showcaseHead, ...more },
    { busy },
  )
  const list = usePagedList(
    script,
    () => ({ ac: 'list', ...about, keys: keys.value, ...narrowed?.() }),
    { list: [showcaseItem], total_page: 0, total_num: 0 },
    {
      after: state,
      // A project from above and from inside may have the same id.
      known: ({ id, url }) => id && `${id} ${url}`,
    },
  )

  return {
    head,
    list,
    keys,
    search(words: string) {
      keys.value = words
      list.restart()
    },
  }
}
