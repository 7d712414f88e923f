/*
 * Checks two rules of a page's identity: its address is cut down to the chosen fields while its
 * query still gives the rest, and a visit asked for under another page waits until the page is in
 * front again. Both are followed through the stack and through the visits that are reported.
 */
import { expect, test } from 'vitest'
import { handleLogin, loggedIn } from '@/common/login'
import { decodeText } from '@/common/address'
import { pageAddress, push, stack } from '@/frame/stack'
import { openWith } from '@/testing/page'
import { usePage } from './usePage'
import { readQuery, useQuery } from './useQuery'

const HOUSE = '/pagesC/index/esf_house_detail'

test('a link that brings more along leaves no logged-out copy of the page below the one after the login', async () => {
  const { page, made } = await openWith(() => {
    const own = usePage({ visit: { type: 2 }, history: 'url', address: ({ hid = '' }) => ({ hid }) })
    return { address: own.address, read: [own, useQuery()].map(({ text }) => text('frm')) }
  }, { address: `${HOUSE}?hid=5&frm=menu` })
  // Only the address loses `frm`; the page and a section with `useQuery` both still read it.
  expect(made).toEqual({ address: `${HOUSE}?hid=5`, read: ['menu', 'menu'] })
  expect(page.asked('/visits.php setVisit').map(({ page_url }) => decodeText(String(page_url)))).toEqual([`${HOUSE}?hid=5`])

  expect(loggedIn('登录之后才能进行收藏,是否立即登录?')).toBe(false)
  await page.settle()
  expect(page.phone.questions).toMatchObject([{ title: '提示', content: '登录之后才能进行收藏,是否立即登录?' }])
  // The `backurl` equals the page's own cut address, so the stack ends with a single copy. With
  // `frm` in one of the two they would differ.
  handleLogin({ uid: 1 }, readQuery(page.address().split('?')[1]!).backurl)
  await page.settle()
  expect(stack.map(pageAddress)).toEqual([`${HOUSE}?hid=5`])
  expect(loggedIn('登录之后才能进行收藏,是否立即登录?')).toBe(true)
})

test('a page whose record comes once the user has gone on is visited when they are back, and takes nobody else\'s visit over', async () => {
  const { page, made } = await openWith(() => usePage({ visit: false }), { address: `${HOUSE}?hid=5` })
  push('/pagesF/my/help')
  await page.settle()
  // Called while the help page covers this one, so the visit is held back until `page.back()`.
  made.visit({ type: 2 })
  await page.back()

  const visits = page.asked('/visits.php setVisit')
  expect(visits.map(({ page_url }) => decodeText(String(page_url)))).toEqual(['/pagesF/my/help', `${HOUSE}?hid=5`])
  // A single update, with the id of the help page's visit: the covered page had no visit of its
  // own to end.
  expect(page.asked('/visits.php updateVisit').map(({ vsid }) => vsid)).toEqual([visits[0]!.vsid])
})
