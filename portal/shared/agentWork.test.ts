/*
 * Holds the pages that tell of one agent against each other and against the city's own lists. The
 * first test reads the figures, visits, shares and withdraws a home, then reads them again and
 * mostly compares differences, so it needs no fixed totals. The second adds up the estates page by
 * page and checks the sum against the market and one estate's own page.
 */
import { expect, test } from 'vitest'
import { city } from '../city'
import { rentsBy, salesBy } from '../city/listings'
import { TRIAL_AGENT } from '../city/users'
import { link } from '../links'
import { ask } from '../testing'

/**
 * A figure that is absent gives undefined, which `Number` turns into NaN, so a renamed figure
 * fails the comparisons below.
 */
const named = (figures: { name: string; value: unknown }[], name: string) => figures.find(figure => figure.name === name)?.value

async function figures() {
  const data = async (type: number) => (await ask('/esf_agent_static.php', { ac: 'data', uid: TRIAL_AGENT, type, stype: 1 })).body.data
  const [homes, chats, shared] = [await data(1), await data(2), await data(3)]
  const { data: centre } = (await ask('/esf_manage.php', { ac: 'agent_manage', uid: TRIAL_AGENT })).body
  return {
    today: Number(named(homes.house_data, '今日访问')),
    week: Number(named(homes.house_data, '近7日访问')),
    chart: homes.house_hits.at(-1).value,
    questions: Number(named(chats.chat_data, '用户消息')),
    shares: Number(named(shared.share_data, '累计分享')),
    centre: { week: centre.actives[0].desc, homes: [centre.cs_total, centre.cz_total], score: centre.agent_score },
    homes: [named(homes.house_data, '在售房源'), named(homes.house_data, '在租房源')],
  }
}

test('what is done on one page counts on all that tell of the agent', async () => {
  const before = await figures()
  // Taken before anything changes, as the home leaves this list further down; the agent needs at
  // least one sale.
  const home = salesBy(TRIAL_AGENT)[0]!
  await ask('/visits.php', { act: 'setVisit', uid: 1, page_url: link.sale(home.id) })
  await ask('/comActive.php', { act: 'setShareLog', uid: TRIAL_AGENT, obj_type: 'used_house', obj_id: home.id })
  // Comes after the visit and the share: both must still count when the home is off the market.
  await ask('/user.php', { act: 'statusEsf', uid: TRIAL_AGENT, id: home.id, status: 2 })

  const after = await figures()
  expect(after.today - before.today).toBe(1)
  expect(after.chart - before.chart).toBe(1)
  expect(after.shares - before.shares).toBe(1)
  expect(after.centre.week).toBe(after.week)
  expect(after.homes).toEqual([salesBy(TRIAL_AGENT).length, rentsBy(TRIAL_AGENT).length])
  // The lists alone would also agree if the status had changed nothing; one sale fewer than before
  // shows that it did.
  expect([after.centre.homes, Number(after.homes[0])]).toEqual([after.homes, Number(before.homes[0]) - 1])
  expect((await ask('/esf_agent_score.php', { ac: 'data', uid: TRIAL_AGENT })).body.user.service_score).toBe(after.centre.score)
})

test('the market, its estates and the lists of homes count alike', async () => {
  const { body: market } = await ask('/esf_analysis.php', { ac: 'data', uid: TRIAL_AGENT })
  const estates = []
  // Three pages must hold all estates; a city that outgrows them fails the length check below.
  for (let p = 1; p <= 3; p++) estates.push(...(await ask('/esf_analysis.php', { ac: 'house_list', uid: TRIAL_AGENT, p })).body.list)
  expect(estates).toHaveLength(city.estates.rows.length)
  expect(estates.reduce((sum, { house_total }) => sum + house_total, 0)).toBe(market.house_total)

  // With more than one home, an estate page that merely said 1 would be noticed.
  const listed = estates.find(({ house_total }) => house_total > 1)
  const { body: estate } = await ask('/esf_analysis.php', { ac: 'house', uid: TRIAL_AGENT, hid: listed.url.split('=')[1] })
  expect([estate.hname, named(estate.data_static, '在售房源')]).toEqual([listed.name, listed.house_total])
})
