export const preset = { money: 0, checked: false, percent: 1, badge: '' }

/** What there is to know before a recharge. */
export const cashIn = {
  cashassets: '0',
  price: [preset],
  use_tips: '',
  input_text: '输入充值金额,最低1',
  min_money: 1,
  /** 0 for no limit. */
  max_money: 10000,
}
