import { newsItem } from '@/components/rows/records'
import { articleInfo } from './records'
import { useTalk } from './useTalk'

/** Asks for an article. Belongs to the page; its sections take `useArticle`. */
export const [openArticle, useArticle] = forSections(() => {
  const page = usePage({ visit: false, address: ({ id = '0' }) => ({ id }) })
  const id = page.text('id', '0')
  setHistory('article', id)

  const { reply, state } = useReply(
    '/news.php',
    { ac: 'info', id, phone: getCache('wxPhone') },
    { info: articleInfo, recommendNews: [newsItem], message: '' },
    {
      found: ({ info }) => info.title || info.content || info.gallery.length,
      onReply: ({ info }) => page.visit({ type: 1, hid: info.hid }),
    },
  )
  const info = computed(() => reply.value.info)

  return {
    id,
    info,
    state,
    related: computed(() => reply.value.recommendNews),
    address: page.address,
    talk: useTalk(id, info),
    /** Logs something notable that the reader did. */
    report: (act_type: string) => setUserActions({ hid: info.value.hid, act_type, obj_type: 'article', obj_id: id }),
  }
})
