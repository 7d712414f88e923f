import { collectableSale } from '../rows'
import { script, type Ask } from '../script'
import { askedSales } from '../shared/sales'

/** Homes like those that somebody has looked at; whoever hasn't looked yet gets what others like. */
const list = (ask: Ask) => ask.page(askedSales(ask).sort((a, b) => b.hits % 997 - a.hits % 997).slice(0, 40), sale => collectableSale(sale, ask))

/** What the hub offers to somebody who is about to leave it. */
const listpop = (ask: Ask) => ({
  list: list(ask).list.slice(0, 3),
  topimg: '/static/img/esf_love_pop.png',
  accept: '查看更多',
  accepturl: '/pagesC/index/esf_love_more',
  cancel: '下次再说',
})

export default script({
  read: {
    listpop,
    info: () => ({ title: '猜你喜欢', topimg: '/static/img/esf_love_top.png', name: '猜你喜欢', desc: '按您看过的房源挑选，每天更新' }),
    list,
  },
})
