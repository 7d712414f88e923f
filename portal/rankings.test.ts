/*
 * Compares the places and excerpts that pages show with the full rankings they link to, so that
 * both must come from the same order.
 */
import { expect, test } from 'vitest'
import { ask } from './testing'

const read = async (path: string, fields: Record<string, string | number>) => (await ask(path, fields)).body
const urls = (rows: { url: string }[]) => rows.map(({ url }) => url)

test('a project and a home stand where their pages say in the ranking that this leads to', async () => {
  const { info: { hname, rankinfo } } = await read('/house.php', { ac: 'detail2026', hid: 102 })
  const pages = await Promise.all([1, 2, 3].map(p => read('/house_list.php', { ac: 'hot_renqi', p })))
  // `Promise.all` keeps the pages in order, so the index counts on across them; a project missing
  // from all three would give place 0.
  const place = pages.flatMap(({ list }) => list).findIndex(house => house.hname === hname) + 1
  expect([rankinfo.order, rankinfo.url]).toEqual([`第${place}名`, '/pagesA/index/house_hot_list'])

  // Skipping the first row takes the second home, whose own page must then say 第2名.
  const { list: [, second] } = await read('/esf_rank.php', { ac: 'list', type: 'hot' })
  const { data } = await read('/esf.php', { ac: 'details', id: second.id })
  expect(data.bankinfo).toEqual({ name: 'Norvale热门二手房榜 第2名', url: '/pagesC/index/esf_rank?type=hot' })
})

test('the search shows the beginning of the rankings that it leads to', async () => {
  const { rankList } = await read('/search.php', { ac: 'base', stype: 2 })
  for (const { url, data } of rankList) {
    // The type is cut from the link itself, so the link is tested along with the rows.
    const { list } = await read('/esf_rank.php', { ac: 'list', type: url.split('type=')[1] })
    expect(urls(data)).toEqual(urls(list.slice(0, data.length)))
  }
})
