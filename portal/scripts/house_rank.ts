/*
 * Ranks projects by their likes, over all kinds or within one. The base action hands out the tabs,
 * and a tab's value comes back to list as stype. Both read the same array of kinds, so its order
 * ties the tabs to the filter.
 */
import { city } from '../city'
import { link, share } from '../links'
import { photo } from '../photo'
import { chatAbout, listedHouse } from '../rows'
import { script, type Ask } from '../script'

const kinds = ['住宅', '洋房', '别墅', '公寓']
const likes = (id: number) => city.likes.count('house', id)

/** The projects of a kind, the most liked first. */
function list(ask: Ask) {
  // Tab values start at 1 for the first kind. Value 0 looks up index -1, which is undefined, and
  // an undefined kind lets every project through.
  const kind = kinds[ask.number('stype') - 1]
  const ranked = city.projects.where(project => !kind || project.kind === kind).sort((a, b) => likes(b.id) - likes(a.id))
  return ask.page(ranked, project => ({
    ...listedHouse(project),
    aroundPrice: '',
    url: link.project(project.id),
    support_show: 1,
    support_total: likes(project.id),
    phone: project.phone,
    chaturl: chatAbout(project),
  }))
}

export default script({
  read: {
    // 总榜 is put in front, which moves each kind to its index plus one; list takes that one off
    // again.
    base: () => ({
      title: '楼盘点赞榜',
      topImg: [photo('topic', 4, { w: 750, h: 420, text: '楼盘点赞榜' })],
      stypeItem: ['总榜', ...kinds].map((name, value) => ({ name, value, checked: value === 0 })),
      zygwRank: { text: '看看哪位置业顾问最受欢迎', url: '/pagesA/index/zygw_rank' },
      share: share('/pagesA/index/house_rank', 'Norvale楼盘点赞榜', '谁是大家心里的好房子'),
    }),
    list,
  },
})
