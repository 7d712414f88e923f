/*
 * Opens six project pages whose main request fails and expects the same of each: the portal's
 * message in the page and in a single toast, no bottom bar, and the home page after 1.5 s.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'

const message = '楼盘不存在或已下架'

test.each([
  ['house_album_detail?hid=9', '/house_album.php album_cate'],
  ['house_info?hid=9', '/house.php detail_info'],
  ['house_kft?hid=9', '/house.php detail_kft'],
  ['house_loudong?hid=9', '/house_loudong.php base'],
  ['house_pk_result?hids=9', '/house.php pkResult'],
  ['house_units_pingce?id=9', '/house_units.php units_pingce'],
])('of a project that was taken down, %s shows what the portal says, offers nothing, and is left', async (page, operation) => {
  // Being logged in keeps a login check from getting in the way of the error.
  localStorage.loginUser = JSON.stringify({ uid: 1 })
  const { text, toasts, address, find, settle } = await openPage(`/pagesB/index/${page}`, { [operation]: { status: 'error', message } })
  expect([text().includes(message), toasts(), find('.bottom-bar')]).toEqual([true, [message], null])
  await settle(1500)
  expect(address()).toBe('/pages/index/index')
})
