const options = [filterOption]

/** What an agent knows of a customer. */
export const customerRecord = {
  ...outcome,
  nickname: '',
  phone: '',
  /** An `invalid` level is for somebody who is no customer, which has a reason. */
  levelOption: [{ ...filterOption, invalid: false }],
  invalidOption: options,
  invalidtext: '',
  jinduOption: options,
  yiyuanOption: options,
  pricemin: '',
  pricemax: '',
  areamin: '',
  areamax: '',
  unitsOption: options,
  floorOption: options,
  distOption: options,
  remark: '',
}
