export const figure = { name: '', value: '' }

/** What the portal counts for an agent: homes, chats, and what was passed on. */
export const houses = {
  house_data: [figure],
  house_data_tips: '',
  house_hits_tit: '',
  house_hits: [{ date: '', value: 0 }],
  house_top_tit: '',
  house_top_show: 5,
  house_top_max: 10,
}

export const chats = {
  stype_group: [filterOption],
  update_date: '',
  chat_data: [figure],
  chat_service: [{ ...figure, is_percent: false }],
}

export const sharing = {
  share_tips: '',
  share_url: '',
  share_data: [figure],
  share_yes_data: [figure],
  share_hot_house: [{ url: '', thumb: '', title: '', cell: '', disttext: '', price: '', areatext: '', unitstext: '', share_time: '' }],
}
