/** Money that came in or went out. */
export const assetRecord = {
  getdate: '',
  gettime: '',
  /** A withdrawal: how far it has come. */
  status_cash: false,
  cash_class: '',
  status: 0,
  cash_text: '',
  have_ext: 0,
  have_text: '',
  remark: '',
  /** 1 came in. */
  type: 0,
  typefix: '',
  money: '',
}
