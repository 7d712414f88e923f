/*
 * Tests the library of exclusive homes from outside, by sending requests as different users and
 * comparing what the lists show afterwards. The first test follows one home of agent 2: a
 * colleague shares it, puts it on a sheet and sends that, a visitor calls, and a deal ends it.
 * Each step builds on the ones before, so their order can't be changed. The second test pages
 * through unseen homes while some are being marked as seen.
 */
import { expect, test, vi } from 'vitest'
import { ask } from '../testing'

/**
 * Writes name their action in `act` and reads in `ac`; `uid` decides as whom the request is sent.
 */
const write = async (act: string, uid: number, fields: Record<string, string | number> = {}) => (await ask('/esf_dujia.php', { act, uid, ...fields })).body
const read = async (ac: string, uid: number, fields: Record<string, string | number> = {}) => (await ask('/esf_dujia.php', { ac, uid, ...fields })).body

test('what an agent does in the library shows in every list; others change nothing of it', async () => {
  // The latest sheets come first.
  vi.useRealTimers()
  const { list } = await read('house', 2, { tab: 2 })
  const home = list.find(({ is_expire }: { is_expire: boolean }) => !is_expire)
  const colleague = 34
  // Both attempts have to fail: user 1 can't join in, and the colleague can't take down a home of
  // agent 2. The steps that follow need the home still in place.
  expect((await write('save_join', 1, { id: home.id })).status).toBe('error')
  expect((await write('quick_under', colleague, { id: home.id })).status).toBe('error')
  await write('save_share', colleague, { id: home.id })
  expect((await read('house', colleague, { tab: 3 })).list[0]).toMatchObject({ id: home.id, is_proxy: true, is_self: false })

  const { share_data: { id } } = await write('patch_share_save', colleague, { ids: home.id })
  const share_title = '给您挑的这一套好房子'
  expect((await write('patch_share_save_title', 2, { id, share_title })).status).toBe('error')
  expect((await write('patch_share_save_title', colleague, { id, share_title })).status).toBe('success')
  // A sheet that was made and named isn't listed yet; it appears after patch_share_save_log. The
  // empty list can therefore only be checked before that call.
  expect((await read('share_list', colleague)).list).toEqual([])
  await write('patch_share_save_log', colleague, { id })
  // Whoever opens a home from there gets to its sender as well.
  const { data: { houses: [{ url }] } } = await read('share_base', 0, { id })
  // The whole query of the link is sent on as it is, so the test fails if the link stops carrying
  // its sender.
  const fields = Object.fromEntries(new URLSearchParams(url.split('?')[1]))
  // The same home is opened through the link and by its id alone. The agent shown differs, but
  // `ecount` has to be the same both ways.
  const [shown, { house }] = [(await ask('/esf.php', { ac: 'details', ...fields })).body.data, (await ask('/esf.php', { ac: 'details', id: home.id })).body.data]
  expect(shown).toMatchObject({ uid: colleague, house: { ecount: house.ecount } })
  await write('patch_share_action', 1, { id, type: 'call' })
  expect((await read('share_list', colleague)).list).toMatchObject([{ title: share_title, hits_total: 1, phones: [{ phone: '13800000001' }] }])

  const library = async () => {
    await write('share_all_list', 2, { agent_id: 2 })
    return (await read('share_list', 2)).list.find(({ title }: { title: string }) => title === '我的独家房源库').share_count
  }
  const deals = async () => (await ask('/esf.php', { ac: 'agentInfo', agent_id: 2 })).body.totalCount2
  const before = [await library(), await deals()]
  await write('have_deal', 2, { id: home.id })
  // Compared with the counts taken just before, so the test doesn't depend on how many homes and
  // deals the data starts with: the deal takes one from the library and adds one to the agent's
  // total.
  expect([await library(), await deals()]).toEqual([before[0] - 1, before[1] + 1])
  const everywhere = [await read('house', 2, { tab: 2 }), await read('house', colleague, { tab: 3 }), await read('share_all_list', 0, { agent_id: 2 })]
  expect(everywhere.map(({ list }) => list.some((one: typeof home) => one.url === home.url))).toEqual([false, false, false])
  expect((await read('share_base', 0, { id })).data.houses).toEqual([])
})

test('an agent who looks through the homes not seen yet finds all of them', async () => {
  const page = async (p: number) => (await read('house', 2, { tab: 1, mid: 3, p })).list.map(({ id }: { id: number }) => id)
  const first = await page(1)
  const second = await page(2)
  expect(second.length).toBeGreaterThan(0)
  await write('set_views', 2, { ids: first.join() })
  // Marking the first page as seen takes its homes out of the unseen ones, and the rest would move
  // up by a page. Page 2 must still give the homes it gave before, or a reader who goes on would
  // skip them. Only a return to page 1 starts from what is left.
  expect(await page(2)).toEqual(second)
  expect(await page(1)).toEqual(second)
})
