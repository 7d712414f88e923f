/** The market in three figures, each with its change against the period before, in percent. */
export const headline = {
  time_desc: '',
  house_total: 0,
  house_total_percent: 0,
  add_house_total: 0,
  add_house_percent: 0,
  aver_price: 0,
  aver_price_percent: 0,
}
