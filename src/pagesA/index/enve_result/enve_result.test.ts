/*
 * Opens the two result pages of envelopes with made-up replies and checks the texts shown and the
 * requests sent. The first test varies the money and the tip of a room's envelope, the second
 * covers the envelope of a content with its project and its list of winners.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'

const house = { hid: 5, hname: '望江', phone: '400', price: 0 }

test.each([
  ['won', { envemoney: '1.20', envenotip: '下次再来' }, ['1.20元', '红包已存入余额'], ['下次再来']],
  ['nothing', { envemoney: 0, envenotip: '下次再来' }, ['下次再来'], ['元', '余额']],
  ['nothing, and no word', { envemoney: 0, envenotip: '' }, ['领取3/5个'], ['余额']],
])('the envelope of a room: %s', async (_, more, shown, hidden) => {
  const page = await openPage('/pagesA/index/enve_result?rid=9&id=0', { '/live.php enveResult': { enveget: 3, envenum: 5, getList: [], house: {}, ...more } })
  // The amount is expected without its last zero: "1.20元" is looked for as "1.2元".
  for (const text of shown) expect(page.text()).toContain(text.replace('1.20', '1.2'))
  for (const text of hidden) expect(page.text()).not.toContain(text)
  expect(page.asked('/live.php enveResult')).toEqual([expect.objectContaining({ id: '0', rid: '9' })])
})

test('the envelope of a content shows its project, and winners where there are any', async () => {
  const winners = { mtitle: '大家的手气', mlist: [[{ nickname: '甲', desc: '领取1元' }]] }
  const replies = { '/news.php interEnveResult': { money: -1, resulttip: '没有中', house }, '/news.php interEnveMoney': winners }
  const page = await openPage('/pagesA/index/enve_results?id=9&ly=index', replies)
  expect(page.text()).toContain('没有中')
  // The project's price of 0 reads as a price still to be settled.
  expect(page.text()).toContain('售价待定')
  expect(page.text()).toContain('大家的手气')
  // The project has a phone but no chaturl, so it offers a call and no chat.
  expect(page.find('微聊')).toBeNull()
  await page.tap('打电话')
  expect(page.asked('/house.php call')).toEqual([expect.objectContaining({ hid: '5' })])
  expect(page.asked('/news.php interEnveResult')).toEqual([expect.objectContaining({ id: '9', ly: 'index' })])

  // An empty mlist hides the heading as well, although mtitle is still sent.
  const bare = await openPage('/pagesA/index/enve_results?id=9', { ...replies, '/news.php interEnveMoney': { mtitle: '大家的手气', mlist: [] } })
  expect(bare.text()).not.toContain('大家的手气')
})
