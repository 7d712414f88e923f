/*
 * Passes the settings of a home-finding campaign to the shared hub and exports the script made
 * from its answer.
 */
import { script } from '../script'
import { hub } from '../shared/hub'

export default script(hub({
  folder: 'hfz2024',
  title: '寻找Norvale好房子',
  slogan: '一座城，看得见的好房子',
  days: 20,
  introduction: '什么样的房子算好房子？我们请编辑、业主和设计师一起走遍全城新盘，从户型、采光、隔音到社区里的一棵树，一项项看过来。入选的每个楼盘都写明了推荐理由，也欢迎您到现场亲自看看。',
  byKind: true,
  footer: [{ text: '专车看房 周末出发 全程陪同', url: '/pagesA/index/house_activity' }],
}))
