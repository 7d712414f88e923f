/*
 * Serves the pages that customers open from an agent's message, a sheet of chosen homes or a whole
 * library, and records what happens there. Opening one counts a hit on its row in `sheets` unless
 * the agent opens it, and a call leaves the customer's phone for the agent's list of shares.
 */
import { city } from '../../city'
import { isExclusive, send, sheets } from '../../city/library'
import { isOffered, salesBy } from '../../city/listings'
import { companyOf } from '../../city/people'
import { link, share } from '../../links'
import { photo } from '../../photo'
import { done, refused, type Ask } from '../../script'
import { sheetHouse } from './row'

/** The agent who stands below a sheet, and can be reached from there. */
function sender(userId: number) {
  const { nickname, headimg, phone } = city.users.must(userId)
  return { uid: userId, username: nickname, headimg, phone, company: companyOf(userId), chaturl: link.chat(userId) }
}

function share_base(ask: Ask) {
  const sheet = sheets.get(ask.number('id'))
  if (!sheet) return refused('房源单不存在或已删除')
  if (sheet.userId !== ask.number('uid')) sheet.hits++
  // The sheet keeps its ids, but homes no longer offered drop out here, so the number in the top
  // picture can fall below the one in the title. Links carry the sheet's agent, who may not be the
  // home's own.
  const houses = city.sales.some(sheet.saleIds).filter(isOffered).map(sale => sheetHouse(sale, sheet.userId))
  const { nickname } = city.users.must(sheet.userId)
  return {
    status: 'success',
    data: {
      ...sender(sheet.userId),
      pagetitle: '房源单',
      topimg: photo('sheet', sheet.id, { text: `${sheet.title} ${nickname} · 为您挑选了${houses.length}套` }),
      houses,
      share: share(link.sheet(sheet.id), sheet.title, sheet.title, sheet.img),
    },
  }
}

const exclusivesOf = (ask: Ask) => salesBy(ask.number('agent_id')).filter(isExclusive)

function share_all_base(ask: Ask) {
  const agent = city.users.get(ask.number('agent_id'))
  if (!agent) return refused('该经纪人不存在')
  // This row exists only after the agent has sent the library, so earlier visits count nowhere.
  const own = sheets.rows.find(({ userId, kind }) => userId === agent.id && kind === 'library')
  if (own && agent.id !== ask.number('uid')) own.hits++
  const title = `${agent.nickname}的独家房源库`
  return {
    status: 'success',
    data: {
      ...sender(agent.id),
      pagetitle: '我的房源库',
      topimg: '/static/img/dujia_share_all_top.jpg',
      share: share(link.library(agent.id), title, `${exclusivesOf(ask).length}套独家房源`, exclusivesOf(ask)[0]?.thumb),
    },
  }
}

const share_all_list = (ask: Ask) => ask.page(exclusivesOf(ask), sale => sheetHouse(sale))

/** Somebody passes an agent's library on. Only the agent's own sending stands among his or her sheets. */
function passOnLibrary(ask: Ask) {
  const own = exclusivesOf(ask)
  // Visitors passing the library on get the same answer without a record, and so does an agent
  // whose library is empty.
  if (ask.user && ask.user.id === ask.number('agent_id') && own.length)
    send({ userId: ask.user.id, kind: 'library', saleIds: own.map(({ id }) => id), title: '我的独家房源库', img: own[0]?.thumb ?? '' })
  return done()
}

/** A customer passes a sheet on, or calls its agent. */
function patch_share_action(ask: Ask) {
  const sheet = sheets.get(ask.number('id'))
  const { user } = ask
  // Each phone stands here once: a second call removes the earlier entry and puts the new time in
  // front. Other actions, and the agent's own, change nothing.
  if (sheet && user && user.id !== sheet.userId && ask.text('type') === 'call')
    sheet.calls = [{ phone: user.phone, time: Date.now() }, ...sheet.calls.filter(({ phone }) => phone !== user.phone)]
  return done()
}

export const read = { share_base, share_all_base, share_all_list }
export const write = { share_all_list: passOnLibrary, patch_share_action }
