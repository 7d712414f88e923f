/*
 * Checks which permissions the page lists and what it says of each. The mocked `isGranted` knows
 * one name of each platform's kind, so the rows reveal by which field the page has asked.
 */
import { expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'

const system = vi.hoisted(() => ({ ios: false }))
vi.mock('@/common/device', async original => ({ ...(await original<object>()), checkIos: () => system.ios }))
vi.mock('@/platform/permission', () => ({ openAppSettings: vi.fn(), isGranted: async (name: string) => ['camera', 'android.CALL_PHONE'].includes(name) }))

const camera = { name: '相机', button: '去设置', auth: 'camera', authandroid: 'android.CAMERA' }
const calls = { name: '电话', button: '去设置', auth: '', authandroid: 'android.CALL_PHONE' }

// On the iPhone `calls` has an empty `auth` and gets no row. On Android the camera is asked for as
// `android.CAMERA`, which isn't granted, so its button stays. The rows may come as an object or as
// an array.
test.each([
  ['an iPhone', true, { a: camera, b: calls }, ['相机 已允许']],
  ['Android', false, [camera, calls], ['相机 去设置', '电话 已允许']],
  ['a refusal', false, { status: 'error', message: '系统维护' }, []],
])('what the user has allowed: %s', async (_, ios, reply, rows) => {
  system.ios = ios
  const page = await openPage('/pagesF/my/sysauth', { '/user.php sysauth': reply })
  expect(page.all('.menu-cell').map(row => row.textContent)).toEqual(rows)
})
