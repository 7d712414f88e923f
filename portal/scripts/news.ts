/*
 * Serves the news pages: tabs by kind, lists, the article itself with its comments, and the
 * envelopes for reading. Requests about one article go through `articleOf`, which refuses when the
 * article is gone, so the handlers here don't check for that. Comments are read and written under
 * the pair of 'article' and the article's id.
 */
import { city } from '../city'
import { newsKinds } from '../city/news'
import { commentsOn, repliesTo } from '../city/talk'
import { share } from '../links'
import { articleItem, banner, commentItem, replyItem } from '../rows'
import { aiSummary } from '../shared/aiSummary'
import { publishComment } from '../shared/comments'
import { getInterEnve } from '../shared/envelope'
import { finds } from '../shared/finds'
import { done, script, type Ask } from '../script'
import { articleOf, info } from './news/article'
import { interEnveMoney, interEnveResult } from './news/envelope'

/**
 * The tab starts with an empty list, which `lists` can fill: its `val` is what that takes as
 * `cate`.
 */
const tab = (name: string, val: string) => ({ name, val, page: 1, total_page: 1, list: [] })

/** The articles of a kind, or those that are found by words. */
function lists(ask: Ask) {
  const [kind, keys] = [ask.text('cate'), ask.keys]
  // An empty `cate`, as the tab 推荐 has it, lets articles of all kinds through. The words are
  // looked for in the title and in the name of the kind, not in the body.
  const found = city.articles.where(article => (!kind || article.kind === kind) && finds(keys, [article.title, article.kind]))
  return {
    ...ask.page(found, article => {
      // This page spells the field `photoCount`, so the old key is taken out of the row before the
      // new one goes in.
      const { photocount, ...row } = articleItem(article)
      return { ...row, photoCount: photocount, tags: article.top ? '置顶' : '' }
    }),
    adSlide: [banner(51, '公积金新政 一图看懂', '/pagesA/index/zt_detail?id=2', 180), banner(52, '买房先看行情 每周更新', '/pagesD/index/price_trend', 180)],
    share: share('/pagesD/index/news_index', 'Norvale楼市资讯', '新房、二手房、政策、行情，每天更新'),
  }
}

export default script({
  read: {
    base: () => ({ tabItems: [tab('推荐', ''), ...newsKinds.map(kind => tab(kind, kind))] }),
    lists,
    info,
    interEnveMoney,
    interEnveResult,
    // A taste of three comments beside the article; `info_comment_list` pages through the same
    // ones.
    info_comment: ask => commentsOn('article', articleOf(ask).id).slice(0, 3).map(commentItem),
    info_comment_list: ask => ask.page(commentsOn('article', articleOf(ask).id), commentItem),
    info_comment_reply_list: ask => ask.page(repliesTo(ask.number('pid')), replyItem),
  },
  write: {
    getInterEnve,
    getAiSummary: ask => {
      const { title, body } = articleOf(ask)
      // Takes a heading and the first sentence of the paragraph right behind it, up to the first
      // 。. So `<h3>额度</h3><p>最高八十万。另有…` becomes `**额度**：最高八十万。`.
      const points = [...body.matchAll(/<h3>(.*?)<\/h3><p>(.*?。)/g)].map(([, heading = '', text = '']) => `**${heading}**：${text}`)
      // An article without such headings gives no points, and then `aiSummary` gets the title
      // alone.
      return done('', { data: points.length ? aiSummary(title, points) : aiSummary(title) })
    },
    pubComment: ask => {
      // The article's id comes as `aid` here. A missing article throws before `publishComment` is
      // called, so no comment is stored for it.
      publishComment(ask, 'article', articleOf(ask, 'aid').id)
      return done('评论成功')
    },
  },
})
