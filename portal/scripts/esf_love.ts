import { collectableSale } from '../rows'
import { script, type Ask } from '../script'
import { askedSales } from '../shared/sales'

/** Homes like those that somebody has looked at; whoever hasn't looked yet gets what others like. */
const list = (ask: Ask) => ask.page(askedSales(ask).sort((a, b) => b.hits % 997 - a.hits % 997).slice(0, 40), sale => collectableSale(sale, ask))

export default script({
  read: {
    info: () => ({ title: '猜你喜欢', topimg: '/static/img/esf_love_top.png', name: '', desc: '' }),
    list,
  },
})
