/*
 * Names the read operations of the home page: three sections built at once from the city's data,
 * the paged lists behind its tabs, and a fixed menu for publishing. clickPush stores nothing and
 * just answers done().
 */
import { bottom } from './index2025/bottom'
import { feeds } from './index2025/feeds'
import { middle } from './index2025/middle'
import { top } from './index2025/top'
import { done, script } from '../script'

const pub = (name: string, icon: string, url: string) =>
  ({ name, icon: `/static/img/pub_type/pub_${icon}.png`, url, badge: '', open_type: 'navigate', app2wx: false })

export default script({
  read: {
    index_top: top,
    index_mid: middle,
    index_dow: bottom,
    ...feeds,
    clickPush: () => done(),
    pubs: () => ({
      menuList: [
        pub('我要出售', '01', '/pagesC/index/esf_pub_house'),
        pub('我要出租', '02', '/pagesC/index/cz_pub'),
        pub('发布提问', '04', '/pagesD/index/ask_input'),
        pub('发布商铺', '03', '/pagesH/index/shop_cz_index'),
      ],
    }),
  },
})
