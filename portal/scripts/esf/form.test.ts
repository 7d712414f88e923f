import { expect, test } from 'vitest'
import { city } from '../../city'
import { ask } from '../../testing'

test('whoever finds no estate adds it, and finds it then', async () => {
  const find = async () => (await ask('/esf.php', { ac: 'pub_new', uid: 2, keys: '银河湾' })).body
  expect(await find()).toMatchObject({ status: 'success', searchhouse: [] })
  const { body: { hid } } = await ask('/esf.php', { act: 'addNewCell', uid: 2, district: 1, plate: 11, hname: '银河湾', address: '银河路88号' })
  expect(await find()).toMatchObject({ status: 'success', searchhouse: [{ hid, hname: '银河湾' }] })
})

test('a new price stands in the history of the home beside those before', async () => {
  const history = async () => (await ask('/esf.php', { ac: 'detail_pricehis', id: 10023 })).body.data.list.map(({ desc }: { desc: string }) => desc).filter(Boolean)
  const before = await history()
  const { estateId, price, area, title } = city.sales.must(10023)
  const edit = (price: number) => ask('/esf.php', { act: 'edit_esf', uid: 2, id: 10023, hid: estateId, units: '4|2|2|1', area, title, price })
  await edit(price)
  expect(await history()).toEqual(before)
  await edit(price - 4)
  expect(await history()).toEqual([`报价由${price}万调整为${price - 4}万`, ...before])
})
