/** What helps a buyer to reckon, to check and to take a home over, in the order in which menus have it. */
export const buyerTools = [
  { name: '房贷计算', words: '月供一算就清楚', url: '/pagesI/fdjsq/index', icon: 'jsq/tq_icon.png' },
  { name: '提前还贷', words: '早还能省多少', url: '/pagesI/tqhdjsq/index', icon: 'jsq/tqhd.png' },
  { name: '商转公', words: '转公积金省多少', url: '/pagesI/szgjsq/index', icon: 'jsq/szg.png' },
  { name: '利率调整', words: '调整后少还多少', url: '/pagesI/llxtjsq/index', icon: 'jsq/llt.png' },
  { name: '税费计算', words: '新房二手房都能算', url: '/pagesI/sfjsq/index', icon: 'jsq/sf.png' },
  { name: '退休年龄', words: '哪年哪月能退休', url: '/pagesI/txnljsq/index', icon: 'jsq/txnl.png' },
  { name: '合同备案', words: '网签备案随时查', url: '/pagesI/spfht/htbacx', icon: 'jsq/htba.png' },
  { name: '装修监理', words: '施工有人盯着', url: '/pagesI/index/jianli', icon: 'jsq/jianli.png' },
  { name: '验房服务', words: '收房前先验一遍', url: '/pagesI/index/yanfang', icon: 'jsq/yanfang.png' },
  { name: '免费验房', words: '预约工程师上门', url: '/pagesI/index/yanfang_new', icon: 'jsq/yuyue.png' },
  { name: '验房案例', words: '看看别人家的问题', url: '/pagesI/index/yanfang_anli', icon: 'jsq/anli.png' },
]
