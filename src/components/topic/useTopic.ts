/*
 * Loads the topic that the page's address names and gives the page its record, along with the id,
 * the address and the state of the request.
 */
import type { topicInfo } from './records'

/** The topic of a page, asked by the operation `ac`, for `<topic-page>`. */
export function useTopic<Info extends typeof topicInfo>(ac: string, shape: Info, onReply?: (info: Info) => void) {
  const page = usePage({ visit: { type: 1 }, address: ({ id = '' }) => ({ id }) })
  const id = page.text('id', '0')
  const { reply, state } = useReply('/topic.php', () => ({ ac, id }), { data: shape, message: '' }, {
    found: ({ data }) => data.id,
    onReply: ({ data }) => onReply?.(data),
  })
  return { id, address: page.address, info: computed(() => reply.value.data), state }
}

/**
 * `info` is loosened to a bare `value`, so that a topic with a richer record fits too.
 */
export type Topic = Pick<ReturnType<typeof useTopic<typeof topicInfo>>, 'id' | 'address' | 'state'> & { info: { value: typeof topicInfo } }
