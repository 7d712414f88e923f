/*
 * Follows the panorama page from opening until its buttons have been used. The portal's answer
 * decides what appears: a plain tour gets the subscription tip, one of channelType "usedhouse" the
 * chat and call buttons. Either comes only after five seconds, so the tests let that time pass
 * before they tap.
 */
import { expect, test, vi } from 'vitest'
import { back, stack } from '@/frame/stack'
import { openPage } from '@/testing/page'
import { ownPages, phone } from '@/testing/phone'

/**
 * vi.mock is lifted above the other statements, so the mock function must be hoisted, too, for the
 * factory to find it.
 */
const dial = vi.hoisted(() => vi.fn())
vi.mock('@/platform/phone', async original => ({ ...(await original<object>()), dial }))

const INFO = '/house_vr.php info'
const SAVE = '/userCollect.php userSave'
const tour = { url: 'https://vr.test/1', title: '样板间', hid: 101, hname: '听澜府' }
const buttons = { chatContactShow: 1, chatContactBtn: '咨询', chatContactUrl: '/pagesE/chat/chats?uid=2', phoneContactShow: 1, phoneContactBtn: '致电', phoneContactPhone: '138' }
const tip = { showUserCollect: 1, userCollectBtn: '订阅动态', userCollectBtnTips: '订阅' }

/**
 * The info of a test is spread last and so wins over the defaults, which have no channelType.
 */
const open = (info: object, more = {}) => openPage('/pagesB/index/house_vr_detail?id=7&type=house', { [INFO]: { ...tour, ...tip, ...buttons, ...info }, ...more })

test('nothing lies over the panorama for 5 s, then what its kind asks for', async () => {
  const page = await open({})
  expect(page.phone.webView.src).toBe('https://vr.test/1')
  // 4999 ms and then 1 ms more pin the delay to exactly 5 s.
  await page.settle(4999)
  expect(page.text()).not.toContain('订阅动态')
  await page.settle(1)
  expect(page.text()).toContain('订阅动态')
  expect(page.text()).not.toContain('咨询')

  const sale = await open({ channelType: 'usedhouse' })
  await sale.settle(5000)
  expect(sale.text()).toContain('咨询致电')
  expect(sale.text()).not.toContain('订阅动态')
})

test('a call dials; the chat takes the buttons along, and they are back with the page', async () => {
  ownPages.set('pagesE/chat/chats', { render: () => '' })
  const page = await open({ channelType: 'usedhouse' })
  await page.settle(5000)
  await page.tap('致电')
  expect(dial).toHaveBeenCalledWith('138')
  await page.tap('咨询')
  expect(page.address()).toBe('/pagesE/chat/chats?uid=2')
  back()
  await page.settle()
  expect(page.text()).toContain('咨询致电')
})

test('a known number subscribes at one tap, and the tip stays', async () => {
  phone.number = '13900000002'
  const page = await open({}, { [SAVE]: { status: 'success', message: '订阅成功' } })
  await page.settle(5000)
  await page.tap('订阅动态')
  // objval is the project's hid, whereas objid is the id from the page's address.
  expect(page.asked(SAVE)).toEqual([expect.objectContaining({ objtype: 'house_vr_detail', objval: '101', objid: '7', objname: '听澜府', phone: '13900000002' })])
  expect(page.phone.toasts.at(-1)).toEqual({ message: '订阅成功', icon: 'success', duration: 3500 })
  expect(page.text()).toContain('订阅动态')
})

test('without an id there is nothing to see', async () => {
  // An id of 0 counts as none: no info is requested, and the home page is on top.
  const page = await openPage('/pagesB/index/house_vr_detail?id=0')
  expect([stack.at(-1)?.route, page.asked(INFO)]).toEqual(['pages/index/index', []])
})
