/*
 * Tests the page on which an estate is picked, from an index by letters or by a search. The choice
 * isn't returned through the address but sent as the event `house_list_choose`, so the first test
 * listens for it before opening the page. The others cover the states of a search and the drawing
 * of very long lists.
 */
import { expect, test } from 'vitest'
import { appEvents } from '@/frame/events'
import { openPage } from '@/testing/page'

const SEARCH = '请输入关键字'
/**
 * The number 0 and the text '12' are there to be kept: `toEqual` tells 0 from '0', so a choice
 * whose types were changed on the way would fail.
 */
const estate = { hid: 301, hname: '江滨花园', district: 0, plate: '12' }

test('hands back an estate as it came, from the letters or from a search', async () => {
  const chosen: unknown[] = []
  const stop = appEvents.on('house_list_choose', choice => chosen.push(choice))
  const replies = { '/esf.php houseIndex': [{ letter: 'J', data: [estate] }], '/esf.php houseIndexSearch': [estate] }
  // The first round taps the estate in the index, the second finds it by a search, and both must
  // hand over the same.
  for (const searched of [false, true]) {
    const page = await openPage('/pagesC/index/esf_house_choose?frms=gujia&ctype=4', replies)
    expect(page.asked('/esf.php houseIndex').at(-1)).toMatchObject({ frms: 'gujia', ctype: '4' })
    if (searched) {
      await page.type(SEARCH, 'JB')
      await page.enter(SEARCH)
      // The typed JB is sent in small letters, and the context of the address goes along. Matching
      // a list of one also proves that a single search was sent.
      expect(page.asked('/esf.php houseIndexSearch')).toMatchObject([{ keys: 'jb', frms: 'gujia', ctype: '4' }])
    }
    await page.tap('江滨花园')
  }
  // Ends the listening, so that choices made in later tests don't reach this list.
  stop()
  expect(chosen).toEqual([estate, estate])
})

test('says that nothing was found until the box is cleared; a failed search can be tried again', async () => {
  let found: unknown = []
  const page = await openPage('/pagesC/index/esf_house_choose', { '/esf.php houseIndex': [{ letter: 'J', data: [estate] }], '/esf.php houseIndexSearch': () => found })
  await page.type(SEARCH, '无')
  await page.enter(SEARCH)
  expect(page.text()).toContain('没有找到相关小区!')
  // The reply is read anew at each search, so changing `found` changes the next answer: none, then
  // a failure, then a hit.
  found = undefined
  await page.enter(SEARCH)
  found = [estate]
  await page.tap('重新加载')
  expect(page.all('.name')).toHaveLength(1)
  // The letters stay away while results are shown; clearing the box brings the index back.
  expect(page.all('nav')).toHaveLength(0)
  await page.tap('清空')
  expect(page.all('nav')).toHaveLength(1)
})

// The estates share one `hid`, so the letter and number in the name are what tells the rows apart.
test('of thousands of estates those in view are drawn, wherever a letter leads', async () => {
  const data = (letter: string) => Array.from({ length: 1500 }, (_, index) => ({ ...estate, hname: `${letter}${index}` }))
  const page = await openPage('/pagesC/index/esf_house_choose', { '/esf.php houseIndex': ['A', 'B'].map(letter => ({ letter, data: data(letter) })) })
  const names = () => page.all('.name').map(({ textContent }) => textContent)
  expect([names()[0], names().length < 100]).toEqual(['A0', true])
  await page.tap(page.all('nav button')[1]!)
  // Section A takes 30 px for its heading and 1500 rows of 48 px, so B begins at 72,030. Fewer
  // than 100 names are drawn there too, so the jump must not draw the rows it passes.
  expect([names().includes('B0'), names().length < 100, page.find('.sections')?.scrollTop]).toEqual([true, true, 30 + 1500 * 48])
})
