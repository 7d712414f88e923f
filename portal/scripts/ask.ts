import { city } from '../city'
import { askKinds, groupOf, kindName, kindOf } from '../city/askKinds'
import { link, share } from '../links'
import { asker, author } from '../rows'
import { script, type Ask } from '../script'
import { finds } from '../shared/finds'
import { pubAsk, pubComment, pubReply } from './ask/publish'
import { answersTo, info, info_reply_comment_list, info_reply_list } from './ask/question'

type Question = typeof city.asks.rows[number]

const placeOf = ({ projectId, saleId }: Question) => (city.projects.get(projectId) ?? city.estates.get(projectId) ?? city.estates.get(city.sales.get(saleId)?.estateId ?? 0))?.name ?? ''

function askRow(question: Question) {
  const answers = answersTo(question)
  const [newest] = answers
  return {
    id: question.id,
    url: link.ask(question.id),
    content: question.text,
    cateText: kindName(question),
    hname: placeOf(question),
    replyCount: answers.length,
    latestReply: newest ? { photo: author(newest.userId).headimg, nickname: author(newest.userId).nickname, reply: newest.text } : '',
  }
}

function list(ask: Ask) {
  const [group, kind, keys] = [ask.number('cate'), ask.number('scate'), ask.text('keys')]
  const found = city.asks.where(question =>
    (!group || groupOf(question) === group) && (!kind || kindOf(question) === kind) && (!keys.trim() || finds(keys, [question.text, kindName(question), placeOf(question), asker(question).nickname])))
  return {
    ...ask.page(found.sort((a, b) => b.time - a.time), askRow),
    share: share('/pagesD/index/ask_index', '买房问答，大家帮您出主意', '新房、二手房、租房、装修，有问必答'),
    chatInfo: { show: true, url: '/pagesA/index/ai_agent?type=new_house' },
  }
}

export default script({
  read: {
    list,
    info,
    info_reply_list,
    info_reply_comment_list,
    cate: () => askKinds.map(({ id, name, kinds }) => ({ id, category: name, childCate: kinds.map(kind => ({ id: kind.id, category: kind.name })) })),
  },
  write: { pubAsk, pubReply, pubComment },
})
