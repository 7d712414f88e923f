/** The look of a lottery; what is empty stands as the page has it. The texts of styles are for one element each. */
const lotteryConf = {
  contbg: '', topimg: '', topimgs: '', topdesk: '', toptit: '', tishiBg: '', tishiColor: '', tishiTag: '', tishiButton: '', ruleTitleStyle: '', ruleTitleBg: '',
  lotteryStart: '', lotteryDisabled: '', outerCircleColor: '', innerCircleColor: '', dotsColor: [''], titColor: '',
}

const house = { hname: '', url: '', thumb: '', saleText: '', price: '', distText: '', areaText: '', hid: 0, phone: '' }

export const lotteryReply = {
  title: '积分抽大奖',
  jifen: 0,
  /** What a draw costs; 0 for nothing. */
  oneuse: 0,
  usedesc: '',
  doCount: 0,
  /** "true" when it is open, and when one has to be logged in. */
  lottery: 'false',
  login: 'true',
  prize: [{ id: '', name: '', url: '', diskColor: '' }],
  house,
  rules: { title: '抽奖规则', content: '', url: '', opentype: 'navigate' },
  recomendHouse: { title: '', dots: false, autoplay: false, list: [{ ...house, btn1: '', btn2: '', btn2url: '' }] },
  share: { ...shareData, mini: false, addLottery: false },
  lotteryConf,
}
