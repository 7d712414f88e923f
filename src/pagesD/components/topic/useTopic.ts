import type { topicInfo } from './records'

/** The topic of a page, asked by the operation `ac`, for `<topic-page>`. */
export function useTopic<Info extends typeof topicInfo>(ac: string, shape: Info) {
  const page = usePage({ visit: { type: 1 }, address: ({ id = '0' }) => ({ id }) })
  const id = page.text('id', '0')
  const { reply, state } = useReply('/topic.php', { ac, id }, { data: shape, message: '' }, { found: ({ data }) => data.id })
  return { id, info: computed(() => reply.value.data), state }
}

export type Topic = ReturnType<typeof useTopic<typeof topicInfo>>
