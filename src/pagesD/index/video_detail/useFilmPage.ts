import { videoFeedItem, wordsFor, type FeedItem } from './film'

/** What the feed and the page of a single film have in common: what is asked for, and what each film on the screen is reported by. */
export function useFilmPage() {
  const page = usePageTools()
  const { type, hid, cate } = { type: page.text('type'), hid: page.number('hid'), cate: page.text('cate') }
  const opened = page.address
  const asked = { type: type === 'house' ? type : undefined, hid: hid > 0 ? hid : undefined, cate: cate || undefined }
  const comment = ref('')

  return {
    page,
    /** What is being written about a film stays when the box closes, until it has gone out. */
    comment,
    sent: (text: string) => {
      if (comment.value === text) comment.value = ''
    },
    ask: async (last?: FeedItem) => {
      const films = await ask('/video.php', { ac: 'swDetails', id: last?.id ?? page.text('id'), sw: last ? 'down' : '', ...asked }, [videoFeedItem])
      return films?.map(film => (film.cont_type === 'photos' ? { ...film, video: '' } : film))
    },
    /** What follows when a film has come to the screen. From now on a login comes back to it. */
    enter: (film: FeedItem) => [
      () => page.rename({ id: film.id, type: type || undefined, hid: hid || undefined, cate: cate || undefined }),
      () => doRequest({ url: '/video.php', data: { ac: 'setHits', id: film.id, type: film.vtype, uid: loginUid() } }),
      () => setHistory(wordsFor(film).history, film.id),
      () => page.visit({ type: 1, hid: film.hid, page_url: opened }),
    ],
    /** Somebody watches a project's explanation, and may be called about it. */
    tellLook: (film: FeedItem, phone: string) =>
      doRequest({ url: '/house.php', method: 'POST', data: { act: 'vexplainLook', uid: loginUid(), hid: film.hid, phone, vid: film.id } }),
  }
}

export const isExplanation = (film: FeedItem) => film.is_vexplain && !film.redEnves?.open
export const logAction = (film: FeedItem, act_type: 'share' | 'commentvideo') => setUserActions({ hid: film.hid, act_type, obj_type: 'video', obj_id: film.id })
