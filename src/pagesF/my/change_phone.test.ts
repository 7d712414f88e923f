/*
 * Walks through changing a phone number: a code proves the old number, a second code binds the new
 * one, and the stored login takes over the new number. The steps depend on each other, since the
 * field for the new number is reached only after `checkPhone` has succeeded. A second test covers
 * the detour over the login.
 */
import { expect, test } from 'vitest'
import { getLoginUser } from '@/common/loginUser'
import { push } from '@/frame/stack'
import { openPage } from '@/testing/page'

const fill = async (page: Awaited<ReturnType<typeof openPage>>, phone: string, field = '请输入旧手机号') => {
  await page.type(field, phone)
  await page.tap('获取验证码')
  await page.type('请输入验证码', '123456')
}

test('proves the old number, then binds the new one', async () => {
  // The field `more` stands for whatever else is stored with the login; it has to survive the
  // change of number.
  localStorage.loginUser = JSON.stringify({ uid: 7, phone: '13800000001', nickname: '小满', more: 1 })
  const page = await openPage('/pagesF/my/setting')
  push('/pagesF/my/change_phone')
  await page.settle()
  await fill(page, '13800000001')
  page.phone.replies['/user.php checkPhone'] = { status: 'error', message: '验证码错误' }
  await page.tap('下一步')
  page.phone.replies['/user.php checkPhone'] = { status: 'success' }
  // Keeps the element itself, to see later that the step has taken it out of the document.
  const next = page.find('下一步')
  await page.tap('下一步')
  // The second half of a double touch has nothing to send.
  expect(next?.isConnected).toBe(false)

  await fill(page, '13900000002', '请输入新手机号')
  await page.tap('确定更换')
  await page.tap('确定更换')
  const sent = { uid: '7', code: '123456' }
  expect(page.asked('/indexs.php sendSmsCode')).toMatchObject([{ send_type: 'app_check_phone' }, { send_type: 'app_bind_phone', phone: '13900000002' }])
  // Index 1 is the accepted attempt; index 0 was refused for its code.
  expect(page.asked('/user.php checkPhone')[1]).toMatchObject({ ...sent, phone: '13800000001' })
  // A list of one also proves that the second tap on the button sent nothing.
  expect(page.asked('/user.php bindNewPhone')).toMatchObject([{ ...sent, phone: '13900000002' }])
  expect(page.phone.toasts.at(-1)).toEqual({ message: '更换成功', icon: 'success', duration: 1500 })
  expect(getLoginUser()).toMatchObject({ uid: 7, phone: '13900000002', nickname: '小满', more: 1 })

  // The page stays as long as its toast of 1500 ms: still there at 1499, gone one millisecond
  // later.
  await page.settle(1499)
  expect(page.address()).toBe('/pagesF/my/change_phone')
  await page.settle(1)
  expect(page.address()).toBe('/pagesF/my/setting')
})

test('somebody who isn\'t logged in gets to the login first', async () => {
  const page = await openPage('/pagesF/my/change_phone')
  expect(page.address()).toBe('/pagesF/my/login?backurl=%2FpagesF%2Fmy%2Fchange_phone')
})
