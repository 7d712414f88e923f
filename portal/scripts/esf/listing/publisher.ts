/*
 * Describes the people a buyer can turn to about a home: its seller, up to three other agents, and
 * an invitation to chat. The userId on the sale decides who counts as the seller, so a caller can
 * pass a copy of the sale with another userId to put somebody else in that place, as record.ts
 * does.
 */
import { city } from '../../../city'
import { estateOf } from '../../../city/estates'
import { isBareSale, isByAgent, salesBy } from '../../../city/listings'
import { agentOf, companyOf, isRegistered } from '../../../city/people'
import { homeOf, link } from '../../../links'
import { badgeOf } from '../../../rows'
import type { Home } from './saleOf'

/** Who sells a home: an agent, or its owner. */
export function publisher(sale: Home, uid: number) {
  const user = city.users.must(sale.userId)
  const agent = agentOf(user.id)
  const basics = {
    user_group: user.group, is_rz: Number(user.certified), uid: user.id,
    headimg: user.headimg, contact_name: user.nickname, company_name: companyOf(user.id),
  }
  // A bare sale tells who publishes it, but gives neither phone nor chat link.
  if (isBareSale(sale)) return basics
  const homes = salesBy(user.id)
  // Spreading a missing agent or a false isRegistered adds nothing, so an owner gets none of the
  // agent fields and an agent who is not registered gets no filing. totalHouse counts all the
  // homes, while serviceHouses names at most three different estates.
  return {
    ...basics,
    contact_phone: user.phone,
    chaturl: link.chatAbout(sale),
    ...agent && {
      agent_name: user.nickname,
      ...isRegistered(agent) && { agent_filings_text: '已备案', agent_beian_tips: `经纪人备案编号：${agent.licence}` },
      agent_home_url: homeOf(user),
      agentcollect: city.collects.has(uid, '14', user.id),
      totalHouse: homes.length,
      serviceHouses: [...new Set(homes.map(({ estateId }) => city.estates.must(estateId).name))].slice(0, 3).join('、'),
    },
  }
}

/** Colleagues who know the estate show the home as well. */
export function helpers(sale: Home, uid: number) {
  // Agents qualify by the home's plate, and the seller is left out, being shown by publisher
  // already.
  const agents = city.agents.where(({ userId, plateIds }) => userId !== sale.userId && plateIds.includes(sale.plateId)).slice(0, 3)
  const proxy_agent = agents.map(agent => {
    const { userId, hottag } = agent
    const user = city.users.must(userId)
    return {
      uid: userId,
      nickname: user.nickname,
      headimg: user.headimg,
      rzimg: badgeOf(user),
      usertype: hottag,
      agent_filings: isRegistered(agent) ? '已备案' : '',
      company: companyOf(userId),
      url: homeOf(user),
      chaturl: link.chatAbout({ id: sale.id, userId }),
      phone: user.phone,
      havecollect: city.collects.has(uid, '14', userId),
    }
  })
  return { proxy_agent_tit: '带看经纪人', proxy_more: `/pagesC/index/esf_agent?hid=${sale.estateId}&hname=${estateOf(sale).name}`, proxy_agent_tags: ['熟悉小区', '随时带看', '真实报价'], proxy_agent }
}

/**
 * Only the title depends on whether an agent or the owner sells.
 */
export function invitation(sale: Home) {
  const user = city.users.must(sale.userId)
  return {
    showdelay: 10,
    showtime: 10,
    realname: user.nickname,
    headimg: user.headimg,
    company: companyOf(user.id),
    title: isByAgent(sale) ? '我是这套房源的经纪人' : '我是这套房源的业主',
    desc: '底价、税费、看房时间，都可以问我',
    button: '立即咨询',
    chaturl: link.chatAbout(sale),
  }
}
