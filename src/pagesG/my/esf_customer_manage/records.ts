const options = [filterOption]

/** What customers can be asked for: their level, how far they have come, what they want, and the order. */
export const baseReply = { optionData1: options, optionData2: options, optionData3: options, optionData4: options, optionData5: options, optionData6: options }

/** Somebody who has talked to the agent. */
export const customerItem = {
  id: 0,
  cid: 0,
  chatid: 0,
  create_time: '',
  levelname: '',
  nickname: '',
  customertype: '',
  jinduname: '',
  yiyuanname: '',
  needtext: '',
  remark: '',
  phone: '',
  homeurl: '',
  chaturl: '',
}

export type CustomerItem = typeof customerItem
