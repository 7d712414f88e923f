export const noticeItem = {
  id: 0,
  time: '',
  headimg: '',
  isread: false,
  /** 6 is an activity. */
  type: 0,
  content: '',
  obj_icon: '',
  remark: '',
  /** What it is about; 105 and 106 are a question and its answer. */
  obj_type: 0,
  obj_title: '',
  obj_thumb: '',
  obj_btn: '',
  url: '',
}
