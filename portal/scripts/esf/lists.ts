/*
 * Serves two lists about second-hand homes: the twenty estates that come first by hits, and a page
 * of articles.
 */
import { city } from '../../city'
import { byHits } from '../../city/table'
import { share } from '../../links'
import { articleItem, estateItem } from '../../rows'
import type { Ask } from '../../script'

/**
 * Matched to the ranking by position, so later places get an empty desc.
 */
const praise = ['本月成交最多的小区', '地铁口，通勤族最爱', '', '楼下就是菜场和小学', '', '绿化好，老人孩子都喜欢']

/**
 * The rows are copied before sorting, since sort works in place and would reorder the city's own
 * table.
 */
export const hot_house = () => ({
  desc: '按近三十天的浏览、收藏和带看排出，每天更新',
  list: [...city.estates.rows].sort(byHits).slice(0, 20).map((estate, index) => ({ ...estateItem(estate), num: index + 1, desc: praise[index] ?? '' })),
  share: share('/pagesC/index/esf_hot_house', 'Norvale二手房人气小区榜', '大家都想住哪儿'),
})

/** What is written about more than new projects. */
export const news = (ask: Ask) => ({
  ...ask.page(city.articles.where(({ projectId }) => !projectId), article => {
    // Taken out of the row so that the count goes out as photoCount only.
    const { photocount, ...row } = articleItem(article)
    return { ...row, photoCount: photocount, tags: article.kind }
  }),
  share: share('/pagesC/index/esf_news', 'Norvale二手房资讯', '政策、行情、避坑，买卖二手房先看这里'),
})
