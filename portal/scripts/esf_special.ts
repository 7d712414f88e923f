/*
 * Presents homes for sale by theme: info sends the head of a theme's page with a filter, and list
 * sends the homes that fit it. Both look up the theme by the type in the request, and both cope
 * with an unknown one, by an empty head and an empty list.
 */
import type { Sale } from '../city/listings'
import { share } from '../links'
import { photo } from '../photo'
import { collectableSale } from '../rows'
import { own, script, type Ask } from '../script'
import { askedSales, smallSaleFilter } from '../shared/sales'
import type { PictureKind } from '../pictures'

interface Theme { name: string; desc: string; picture: PictureKind; fits: (sale: Sale) => boolean }

/**
 * Keys are what links carry as type. Their order matters too, as info picks pictures by position.
 */
const themes: Record<string, Theme> = {
  first: { name: '第一套小家', desc: '总价低、月供轻，一个人也能买下', picture: 'room', fits: ({ area }) => area < 90 },
  family: { name: '三代同堂', desc: '三室起步，老人孩子都有自己的房间', picture: 'room', fits: ({ rooms }) => rooms > 2 },
  ready: { name: '拎包入住', desc: '装修好了，带上行李就能住', picture: 'room', fits: ({ decoration }) => ['精装', '豪装'].includes(decoration) },
  tax: { name: '省税好房', desc: '满五唯一，税费能省一大笔', picture: 'estate', fits: ({ only }) => only },
}

function info(ask: Ask) {
  const type = ask.text('type')
  const theme = own(themes, type)
  // The picture number is the position plus 3: first gets 3, tax gets 6. Without a theme no
  // picture is made.
  const topimg = theme ? photo(theme.picture, `${Object.keys(themes).indexOf(type) + 3}`, { w: 750, h: 420 }) : ''
  return {
    info: {
      title: '专题',
      topimg,
      name: theme?.name ?? '',
      desc: theme?.desc ?? '',
      share: share(`/pagesC/index/esf_special?type=${type}`, theme?.name ?? '', theme?.desc, topimg),
    },
    ...smallSaleFilter(),
  }
}

/**
 * The fallback test refuses every home; without it an unknown theme would have no test to filter
 * by.
 */
const list = (ask: Ask) => ask.page(askedSales(ask).filter(own(themes, ask.text('type'))?.fits ?? (() => false)), sale => ({
  ...collectableSale(sale, ask),
  photos: sale.photos.slice(0, 3),
  video: sale.has.video,
}))

export default script({ read: { info, list } })
