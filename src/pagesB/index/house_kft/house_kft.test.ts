/*
 * Opens the page of a project's free trip with prepared replies. It checks how the time left is
 * written for a given end, and what each of the two sign-up buttons sends.
 */
import { expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'
import { phone } from '@/testing/phone'

const KFT = '/house.php detail_kft'
const SAVE = '/userCollect.php userSave'

// Counted from 08:00 on May 1, China time: 10:03:04 the next day is 1 day, 2 hours, 3 minutes and
// 4 seconds away. An end that has passed counts as zero, not below.
test.each([
  ['2026-05-02 10:03:04', '01 天 02 : 03 : 04'],
  ['2026-05-13 08:00:00', '12 天 0 : 0 : 0'],
  ['2026-04-01 08:00:00', '0 天 0 : 0 : 0'],
])('an offer until %s has %s left', async (kft_endtime, left) => {
  vi.setSystemTime(new Date('2026-05-01T08:00:00+08:00'))
  const page = await openPage('/pagesB/index/house_kft?hid=101', { [KFT]: { kft_endtime } })
  expect(page.text()).toContain(`距离结束：${left}`)
})

test('without an end there is no countdown; both buttons sign up for what they are about', async () => {
  phone.number = '13900000002'
  // The bottom button's reply brings only its label, so the type `hd` expected of it comes from
  // the record's defaults.
  const offer = { hname: '听澜府', kft_user_count: 38, kft_udata: { button: '立即报名', datatype: 'hd', dataobjtype: 'tour' }, bottom_udata: { button: '预约' } }
  const page = await openPage('/pagesB/index/house_kft?hid=101', { [KFT]: offer })
  expect(page.text()).not.toContain('距离结束')
  phone.replies[SAVE] = { status: 'success' }
  phone.replies[KFT] = { ...offer, kft_user_count: 39 }
  await page.tap('立即报名')
  expect(page.text()).toContain('39')
  await page.tap('预约')
  expect(page.asked(SAVE).map(({ type, objtype, objval, objname, phone }) => [type, objtype, objval, objname, phone])).toEqual([
    ['hd', 'tour', '101', '听澜府', '13900000002'],
    ['hd', 'house_tuangou', '101', '听澜府', '13900000002'],
  ])
})
