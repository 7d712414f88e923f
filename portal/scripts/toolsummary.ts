/*
 * Serves one page that gathers links to the portal's tools. Entries written out here come first,
 * then those of `buyerTools`, brought into the same shape by `entry`; a tool added to that list
 * shows up here by itself.
 */
import { share } from '../links'
import { buyerTools } from '../shared/buyerTools'
import { script } from '../script'

/**
 * The icon is a path below /static/ with its folder, so 'my/sjs.png' becomes '/static/my/sjs.png'.
 * `open_type` and `app2wx` are fixed, so an entry that needs other values can't be made with this.
 */
const entry = (name: string, btn: string, url: string, icon: string) => ({ name, btn, img: `/static/${icon}`, url, open_type: 'navigate', app2wx: false })

export default script({
  read: {
    info: () => ({
      pagetitle: '资料库',
      data: [
        entry('土拍查询', '挂牌和成交', '/pagesF/index/tupai_index', 'img/used_icon/map_findhi.png'),
        entry('政策规划', '原文随时下载', '/pagesF/index/policy_planning', 'img/used_icon/gflc.png'),
        entry('房价走势', '每月更新', '/pagesD/index/price_trend', 'img/used_icon/deal.png'),
        entry('查证件', '五证在线查', '/pagesD/index/find_credentials', 'my/rz01.png'),
        entry('话题广场', '大家都在聊', '/pagesD/index/topic_index', 'img/used_icon/zxq.png'),
        entry('购房工具', '常用查询', '/pagesD/index/web_tool?index=0', 'jsq/tq_icon.png'),
        entry('全民经纪人', '推荐有奖', '/pagesF/qmjjr/register', 'img/used_icon/agents.png'),
        entry('装修季', '免费设计和报价', '/pagesG/index/house_zx', 'my/sjs.png'),
        entry('楼市资讯', '政策和行情', '/pagesD/index/news_index', 'my/my_jl.png'),
        ...buyerTools.map(({ name, words, url, icon }) => entry(name, words, url, icon)),
      ],
      share: share('/pagesF/index/toolsummary', 'Norvale房产资料库', '土拍、政策、房价、证件，一处查全'),
    }),
  },
})
