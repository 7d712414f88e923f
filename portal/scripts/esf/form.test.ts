import { expect, test } from 'vitest'
import { ask } from '../../testing'

test('whoever finds no estate adds it, and finds it then', async () => {
  const find = async () => (await ask('/esf.php', { ac: 'pub_new', uid: 2, keys: '银河湾' })).body
  expect(await find()).toMatchObject({ status: 'success', searchhouse: [] })
  const { body: { hid } } = await ask('/esf.php', { act: 'addNewCell', uid: 2, district: 1, plate: 11, hname: '银河湾', address: '银河路88号' })
  expect(await find()).toMatchObject({ status: 'success', searchhouse: [{ hid, hname: '银河湾' }] })
})
