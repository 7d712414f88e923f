/*
 * Writes the automatic reply in a chat when the person on the other side has it switched on. The
 * reply is stored as an ordinary message from that person and returned as the reader sees it.
 */
import { city } from '../city'
import { consultantOf } from '../city/people'
import { script, type Ask } from '../script'
import { priceText } from '../rows'
import { chatMessage } from '../rows/chatMessages'
import { sidesOf } from '../shared/conversation'
import { say } from '../city/chats'

/** What the assistant writes for a consultant or an agent who is away, as Markdown. */
function answer(ask: Ask, userId: number) {
  // A home for sale named in the request comes first, then the consultant's project; someone with
  // neither gets the general questions.
  const sale = city.sales.get(ask.number('used_id'))
  if (sale) return `**${sale.title}**\n\n- 总价：${priceText(sale)}\n- 户型：${sale.layout}，${sale.area}㎡，朝${sale.facing}\n- 楼层：${sale.floor}/${sale.floors}层\n\n想约时间看房的话，把您方便的时间留下，顾问上线后马上联系您。`
  const project = city.projects.get(consultantOf(userId)?.projectId ?? 0)
  if (!project) return '您好，我是**AI助理**，经纪人暂时不在线。您可以先告诉我：\n\n1. 想买哪个区域\n2. 预算多少\n3. 需要几室\n\n我会整理好转给经纪人，他上线后第一时间回复您。'
  // A price of 0 reads as not yet announced.
  const price = project.price ? `均价约**${project.price}元/㎡**` : '售价待定'
  return `您好，我是**AI助理**，置业顾问暂时不在线。\n\n${project.name}位于${project.address}，${price}，面积${project.areas.from}-${project.areas.to}㎡，${project.decoration}交付。\n\n> 您的问题我已经记下，顾问上线后会再确认。`
}

export default script({
  write: {
    chat(ask) {
      const chatid = ask.number('chatid')
      const sides = sidesOf(chatid, ask.number('cuid'))
      // An unknown chat ends here too, before anything is stored.
      if (!sides?.user.aiReply) return { code: 1, message: '对方没有开启自动回复' }
      const message = say({ chatid, userId: sides.user.id, type: 'ai_agent', mtype: 'ai_text', content: answer(ask, sides.user.id) })
      return { code: 0, data: chatMessage(message, sides.other.id) }
    },
  },
})
