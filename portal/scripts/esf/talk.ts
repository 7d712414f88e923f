/*
 * Answers the questions and comments shown with one home. The detail_ask and detail_comment
 * handlers give the first three with a count for the home's own page, and their _list counterparts
 * page through the same rows. Rows for comments and replies are built by the shared row makers and
 * then pass through flagged, which gives them the fields these pages read.
 */
import { city } from '../../city'
import { answersTo, commentsOn, repliesTo, type Comment } from '../../city/talk'
import { isBareSale, isByAgent } from '../../city/listings'
import { AGENT } from '../../city/users'
import { link, share } from '../../links'
import { answeredAsk, author, commentItem, replyItem } from '../../rows'
import type { Ask } from '../../script'
import { saleOf, type Home } from './listing/saleOf'

type Said = Comment & { id: number }

/** These pages tell who is certified and open to chats by flags of their own. */
function flagged<T extends ReturnType<typeof replyItem>>({ rz_img, chaturl, ...row }: T) {
  // The badge picture and chat link are taken out of the row and come back only as flags. The
  // phone number is given for agents alone; for others it is an empty text.
  const user = city.users.must(row.uid)
  return { ...row, is_rz: rz_img ? '1' : '0', showchat: chaturl !== '', phone: user.group === AGENT ? user.phone : '' }
}
const replyRow = (row: Said) => flagged(replyItem(row))
/**
 * Carries at most three replies; detail_reply_more pages through all of them by the id of the
 * comment, sent as pid.
 */
const commentRow = (row: Said) => ({ ...flagged(commentItem(row)), reply: repliesTo(row.id).slice(0, 3).map(replyRow) })

const questionsPage = ({ id, estateId, userId }: Home) => `/pagesC/index/esf_ask?id=${id}&uid=${userId}&hid=${estateId}&hname=${city.estates.must(estateId).name}`
const commentsPage = ({ id, estateId }: Home) => `/pagesC/index/esf_comment?id=${id}&hid=${estateId}`
const questionsOn = (sale: Home) => city.asks.where(({ saleId }) => saleId === sale.id).sort((a, b) => b.time - a.time)

export function detail_ask(ask: Ask) {
  const sale = saleOf(ask)
  const questions = questionsOn(sale)
  // The count covers all questions though the list stops at three. A question without an answer
  // has an empty reply.
  return {
    data: {
      list: questions.slice(0, 3).map(question => ({ content: question.text, reply: answersTo(question.id)[0]?.text ?? '', url: link.ask(question.id) })),
      count: questions.length,
      url: questionsPage(sale),
    },
  }
}

export function detail_ask_list(ask: Ask) {
  const sale = saleOf(ask)
  return { ...ask.page(questionsOn(sale), answeredAsk), share: share(questionsPage(sale), `关于${sale.title}，大家都在问什么`, '', sale.thumb) }
}

export function detail_comment(ask: Ask) {
  const sale = saleOf(ask)
  const comments = commentsOn('esf', sale.id)
  const agent = city.users.must(sale.userId)
  // A bare sale gets an empty object, so the page finds no show flag. Otherwise the words spoken
  // in the seller's name depend on whether an agent or the owner offers the home.
  const topComment = isBareSale(sale) ? {} : {
    show: true,
    ...author(agent.id),
    ...isByAgent(sale)
      ? { tags: '经纪人', content: '这套房我带看过多次，采光、噪音、邻居情况都了解，想听真话可以直接问我。' }
      : { tags: '业主', content: '房子是我自己的，采光、噪音、邻居情况都了解，想听真话可以直接问我。' },
    smalltext: '平均3分钟内回复',
    chat: true,
    chatbtn: '问问TA',
    chaturl: link.chat(agent.id),
  }
  return { data: { list: comments.slice(0, 3).map(commentRow), count: comments.length, url: commentsPage(sale), topComment } }
}

export function detail_comment_list(ask: Ask) {
  const sale = saleOf(ask)
  const agent = city.users.must(sale.userId)
  // The phone number is held back for a bare sale, just as detail_comment leaves out its top
  // comment.
  return {
    ...ask.page(commentsOn('esf', sale.id), commentRow),
    info: { hid: sale.estateId, uid: agent.id, phone: isBareSale(sale) ? '' : agent.phone },
    share: share(commentsPage(sale), `${sale.title}怎么样？看看大家的点评`, '', sale.thumb),
  }
}

export const detail_reply_more = (ask: Ask) => ask.page(repliesTo(ask.number('pid')), replyRow)
