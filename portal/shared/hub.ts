/*
 * Turns a campaign plan and some page words into the read and write handlers of one hub. The plan
 * goes to `campaign`, whose result supplies the projects, news, tours and homes, so the code here
 * only cuts, filters and dresses them. The home page and the list's base data share the same
 * filter chips. A chip's link carries positions in `kinds` and `prices`, which `house_list` later
 * turns back into a filter.
 */
import type { Project } from '../city/projects'
import { photo } from '../photo'
import type { Ask } from '../script'
import { campaign, type Plan } from './campaign'
import { recommendationOf } from './recommended'

/**
 * The order matters: `htype` is the position here plus one, since 0 stands for all kinds.
 */
const kinds = ['住宅', '洋房', '别墅', '公寓']
/**
 * A band includes `from` but not `to`, so a price of 10000 belongs to 1-1.3万 alone.
 */
const prices = [
  { name: '全部价格', from: 0, to: Infinity },
  { name: '1万以下', from: 0, to: 10000 },
  { name: '1-1.3万', from: 10000, to: 13000 },
  { name: '1.3-1.6万', from: 13000, to: 16000 },
  { name: '1.6万以上', from: 16000, to: Infinity },
]

/** The portal's side of a hub: `words` are those of a project's buttons, `byKind` tells that it is looked through by the kind of home, too. */
export function hub({ introduction, words = {}, byKind, footer = [], ...plan }: Plan & {
  introduction: string
  words?: object
  byKind?: boolean
  footer?: { text: string; url: string }[]
}) {
  const fair = campaign(plan)
  const listOf = (query: string) => `${fair.at('house_list')}?${query}`
  // The first entry, 全部, has the value 0 and starts out checked; 洋房 gets 2, which `house_list`
  // reads as `kinds[1]`.
  const types = ['全部', ...kinds].map((name, value) => ({ name, value, checked: !value, url: listOf(`htype=${value}&ptype=0`) }))
  const bands = prices.map(({ name }, value) => ({ name, value, checked: !value, url: listOf(`ptype=${value}`) }))
  const chips = { ...byKind && { house_type: types }, price_type: bands }

  const house = (project: Project) => ({
    ...fair.house(project),
    tags: project.tags,
    ...words,
    remark_prefix: '编辑推荐',
    remark_morebtn: '查看全部',
    remark_content: recommendationOf(project),
  })

  function house_list(ask: Ask) {
    // Numbers that match no entry leave `kind` or `band` undefined, and the filter below then lets
    // everything pass: `htype=0` looks up `kinds[-1]`.
    const [kind, band] = [kinds[ask.number('htype') - 1], prices[ask.number('ptype')]]
    return ask.page(fair.projects.filter(({ kind: own, price }) => (!kind || own === kind) && (!band || (price >= band.from && price < band.to))), house)
  }

  return {
    read: {
      home: (ask: Ask) => ({
        ...fair.head('home'),
        ...chips,
        introduction,
        newsfocus: fair.news().slice(0, 3),
        newslist: fair.news().slice(3, 6),
        houselist: fair.projects.slice(0, 4).map(house),
        vrlist: fair.tours.filter(({ has }) => has.vr || has.aerial).slice(0, 5).map(fair.tour),
        usedhouse: fair.homes().slice(0, 3).map(fair.home(ask)),
        usedhouse_more: fair.at('esf_list'),
        footer_entry: footer.map(({ text, url }, index) => ({ img: photo('banner', 11 + index, { w: 702, h: 180, text }), url })),
      }),
      house_base: () => ({ ...fair.head('house_list', '新房'), ...chips }),
      house_list,
      esf_list: fair.salesPage,
      news_list: fair.newsPage,
      vr_list: fair.toursPage,
    },
    write: { tuangouSave: fair.claims.tuangouSave },
  }
}
