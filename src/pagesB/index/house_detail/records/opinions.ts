import { personItem, voiceItem } from '@/components/rows/records'

export const consultants = { title: '', desc: [''], url: '', total: 0, list: [personItem] }

export const nearbyConsultant = { ...personItem, houseurl: '', hname: '', price: '', dist: '' }

export const hotQuestion = { url: '', title: '' }

/** What people want to see of the project, in columns; `issee`: the user wants it, too. */
export const wishes = [[{ url: '', title: '', issee: false, supports: tally }]]

/** What was paid, by tabs. */
export const deals = { title: '', more: '', url: '', list: [{ url: '', field1: '', text1: '', field2: '', text2: '', button: '', desc: '' }] }

export const audioReview = voiceItem

export const questions = { count: '', list: [{ id: 0, content: '', reply_count: 0 }] }

/** A film that explains the project step by step. */
export const tour = {
  title: '',
  tags: '',
  thumb: '',
  url: '',
  btn: '',
  chaturl: '',
  udata: { datatype: '', dataobjtype: '', dataobjmsg: '' },
  step: [{ title: '', desc: '' }],
}

export const article = { aid: 0, thumb: '', hits: tally, title: '', nickname: '', pub_date: '' }

export const comments = {
  count: '',
  labels: [{ name: '', count: 0, checked: false, url: '' }],
  list: [commentItem],
  group_entry: { img: '', text: '', btn: '', url: '', urltype: '' },
  otherEntry: { show: false, nickname: '', headimg: '', tags: '', content: '', img: '', btn: '', url: '' },
}

const point = { num: '', content: '' }
export const prosAndCons = {
  entry: { show: false, nickname: '', headimg: '', tags: '', you_icon: '', you_text: '', lie_icon: '', lie_text: '' },
  you: [point],
  lie: [point],
}

/** Yuan for a square metre: of the project and of the whole city. */
export const prices = { month: [''], local: [0], all: [0] }

export const designer = { homeurl: '', headimg: '', rzico: '', nickname: '', company: '', chaturl: '', chatbtn: '' }
/** `type` 4 is a video. */
export const renovationPost = { date: '', nickname: '', chaturl: '', chatbtn: '', url: '', title: '', type: 0, thumb: '' }
