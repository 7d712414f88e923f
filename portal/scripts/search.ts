/*
 * Answers the search requests, with the search page built by entry and the results by kinds.
 * result_all gathers a few hits from each kind, while result_list pages through a single one.
 * Opinions sent to comment_result stay in this module's memory until the process ends, and
 * result_all reads them back to mark the chosen answer.
 */
import { share } from '../links'
import { done, own, script, type Ask } from '../script'
import { entry } from './search/entry'
import { kinds } from './search/kinds'

/** What users think of the results of a word, the last opinion of each. */
const opinions = new Map<string, number>()
/**
 * Joins user and word, so somebody can judge two words differently. Storing and reading must both
 * use this key.
 */
const asker = (ask: Ask) => `${ask.number('uid')} ${ask.keys}`
const answers = [
  { text: '很满意', value: 1, img: '/static/chat/emoji/121.png' },
  { text: '一般', value: 2, img: '/static/chat/emoji/100.png' },
  { text: '没找到', value: 3, img: '/static/chat/emoji/144.png' },
]

const heading = (type: string, typename: string) => ({ type, typename, total: '', moreurl: '', morebtn: '' })

function all(ask: Ask) {
  const keys = ask.keys
  const found = Object.entries(kinds).flatMap(([type, { name, first }]) => {
    const { total, search } = first(keys, type === 'sp' ? 8 : type === 'hp' || type === 'vr' ? 2 : 3)
    // The button needs more hits than are shown: 5 articles with 3 shown get it, exactly 3 don't.
    const more = { total, morebtn: total > search.length ? `查看更多${name}` : '' }
    return total ? [{ ...heading(type, name), ...more, search }] : []
  })
  if (!found.length) return { result: [] }
  const hot = { ...heading('hotkeys', '大家还在搜'), search: ['江景房', '现房', '学区房', '地铁口', '低密度'].map(skeys => ({ skeys })) }
  const opinion = { ...heading('comment', '对搜索结果还满意吗？'), search: answers.map(answer => ({ ...answer, checked: opinions.get(asker(ask)) === answer.value })) }
  // With three kinds found, the order is two kinds, hot words, the third kind, opinion.
  return { result: [...found.slice(0, 2), hot, ...found.slice(2), opinion] }
}

export default script({
  read: {
    base: entry,
    result_base: ask => ({
      title: '搜索结果',
      tabGroup: [{ name: '综合', value: 'zh', checked: true }, ...Object.entries(kinds).map(([value, { name }]) => ({ name, value, checked: false }))],
      share: { ...share(`/pages/index/search_result?keys=${ask.keys}`, `在Norvale找“${ask.keys}”`, '新房、二手房、资讯一次找到'), wxapp: 1 },
    }),
    result_all: all,
    // A code that own doesn't find among the kinds ends in an empty page.
    result_list: ask => own(kinds, ask.text('stype'))?.page(ask) ?? ask.page([], row => row),
  },
  write: {
    comment_result: ask => {
      ask.mustBeLoggedIn()
      opinions.set(asker(ask), ask.number('comment'))
      return done('感谢您的反馈')
    },
  },
})
