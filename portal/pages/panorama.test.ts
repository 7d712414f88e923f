/*
 * Asks the portal's endpoints for a panorama's address, then opens that address and looks for
 * markup that only the right kind of scene contains. Only the pathname of a returned address is
 * opened, so its host name plays no part.
 */
import { expect, test } from 'vitest'
import { topMenus } from '@/pagesC/index/esf_home/builtInMenus'
import { city } from '../city'
import { ask, open, origin } from '../testing'

test.each([['vr', 'href="/picture/aerial/101.svg', '样板间'], ['hp', '/picture/siteplan/101.svg', '航拍'], ['3dld', '<small>', '3D楼栋']])('a project turns as it was promised (%s)', async (type, drawn, name) => {
  const { body } = await ask('/house_vr.php', { ac: 'info', id: 101, type })
  expect(body.title).toContain(name)
  expect(await (await open(new URL(body.url).pathname)).text()).toContain(drawn)
})

test('every building stands there, and a project that there isn\'t has no model', async () => {
  const page = await (await open('/panorama/101/buildings')).text()
  for (const { number, floors } of city.buildings.where(({ projectId }) => projectId === 101)) expect(page).toContain(`${number}号楼<small>${floors}层</small>`)
  // Each path fails at another check: 7 is expected to be no project, `inside` does not match the
  // address pattern, and 0 is not accepted as an id.
  expect(await Promise.all(['7/above', '101/inside', '0'].map(async path => (await open(`/panorama/${path}`)).status))).toEqual([404, 404, 404])
})

test('the aerial view that the client offers before the menus of its hub have come is there', async () => {
  const { url } = topMenus.find(({ name }) => name === '航拍实景') ?? {}
  const address = new URL(new URLSearchParams(url?.split('?')[1]).get('id') ?? '')
  // The portal compares the whole address, so the menu's path is put on the origin under test.
  const { body } = await ask('/indexs.php', { ac: 'ztinfo', id: new URL(address.pathname, origin).href })
  expect(await (await open(new URL(body.url).pathname)).text()).toContain('/picture/siteplan/')
})
