/** What the assistant helps to find. */
export type Mode = 'new_house' | 'used_house'

/** A home that an answer recommends: a project, or in the mode "used_house" a home for sale. */
export const recommendedHome = {
  url: '',
  thumb: '',
  hname: '',
  disttext: '',
  areatext: '',
  price: '',
  danwei: '',
  saletext: '',
  salestate: '',
  tags: [''],
  cell: '',
  title: '',
  unitstext: '',
  area: '',
  headimg: '',
  nickname: '',
  homeurl: '',
  chatbtn: '',
  chaturl: '',
}

/** A question ("is_self") or an answer ("is_bot"). */
export const message = {
  type: '',
  session_id: '',
  /** The same in a question and its answer. */
  request_id: '',
  pubtime: '',
  headimg: '',
  nickname: '',
  thought: '',
  /** Not a word has come yet. */
  thought_show: false,
  /** The question as typed, the answer as HTML. */
  content: '',
  /** The answer as long as it is written. */
  markdown: '',
  recomend_data: [recommendedHome],
  is_final: true,
}

export type Message = typeof message

/** How the assistant introduces itself in a mode. */
export const introduction = {
  agent_headimg: '/static/img/ai_user_head.png',
  agent_name: 'Hi，我是Zorvette',
  top_tips: '您的房产AI助手。Zorvi在手，好房全有！',
  input_placeholder: '有需求告诉我哦，我来帮你回答~',
  robot_headimg: '/static/img/logoc.png',
  robot_nickname: '智能找房助手',
  ask_tips: '',
  ask_title: '你可以这样问我',
  ask_list: [''],
  content_tips: '回答由AI生成，不代表平台观点，请仔细甄别',
  /** The number of saved conversations. */
  chat_total: 0,
  /** A question to begin with. */
  deftext: '',
}
