/*
 * Opens the page of a project whose rooms are chosen online, with a bare `info` and whatever a
 * test adds to it. The first tests look at the media with their tabs and at the parts that stay
 * away when the reply lacks them. The others send the appointment form and compare its fields
 * before and after the answer.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { late } from '@/testing/phone'

/**
 * The index names the picture and the link, so an address tells which medium was opened. The first
 * one needs a login, given as the string '1' where the others have the number 0.
 */
const media = (...types: string[]) => types.map((type, index) => ({ type, img: `${index}.png`, url: `/pagesB/index/house_video?hid=${index}`, login: index === 0 ? '1' : 0 }))
const info = { hname: '云溪&上院', albumTotal: 31, phone: '4008000101', loudong_url: '/pagesB/index/house_loudong?hid=7' }

const open = (reply: object = {}, replies: object = {}) =>
  openPage('/pagesA/index/xuanfang_house?hid=7&xf_lpid=3', { '/xuanfang_home.php detail': { info, ...reply }, ...replies })

test('each kind of media has a tab that leads to its first one; one kept for users asks to log in', async () => {
  const page = await open({ photo_list: media('vr', 'album', 'vr', 'other', 'video') })
  const tabs = () => page.all('.tabs button').map(tab => `${tab.textContent}${tab.getAttribute('aria-pressed') === 'true' ? '*' : ''}`)
  // Five media of four kinds give four tabs; 'other' has no label, so its tab is empty. The number
  // of photos shows with the photo tab alone.
  expect([tabs(), page.text().includes('共31张')]).toEqual([['VR*', '图片', '', '视频'], false])
  await page.tap('图片')
  expect([tabs(), page.text().includes('共31张')]).toEqual([['VR', '图片*', '', '视频'], true])

  // The slide button at index 0 is skipped: the next one leads to medium 0, as its login question
  // shows, and the one after it to medium 1.
  const [, first, second] = page.all('.slide button')
  // The question is answered with no, so the address must stay as it was.
  page.phone.confirms = false
  await page.tap(first!)
  expect([page.phone.questions.map(({ content }) => content), page.address()]).toEqual([['该项目需要登录才能查看,是否立即登录?'], '/pagesA/index/xuanfang_house?hid=7&xf_lpid=3'])
  await page.tap(second!)
  expect(page.address()).toBe('/pagesB/index/house_video?hid=1')
})

test('a project with photos alone has no tabs, and what the portal leaves out isn\'t there', async () => {
  const page = await open({ photo_list: media('album', 'album'), albums_list: [{ key: 'decor', name: '样板间', photoCount: 8 }] })
  expect([page.all('.tabs').length, page.text().includes('共31张'), page.all('.room-grid').length, page.all('.draggable-plan').length]).toEqual([0, true, 0, 0])
  await page.tap('样板间')
  // The "&" in the project's name is escaped, or it would end the `hname` parameter.
  expect(page.address()).toBe('/pagesB/index/house_album_detail?hid=7&hname=云溪%26上院&cate=decor')
})

test('an appointment says what is wrong, and its fields are empty after a success only', async () => {
  // Read anew at each request, so assigning `reply` later changes the next answer.
  let reply = { status: 'error', message: '今天已经预约过了' }
  const page = await open({}, { '/xuanfang_home.php userSave': () => reply })
  const fields = () => page.all('input').map(input => (input as HTMLInputElement).value)
  const send = async (name: string, phone: string) => {
    await page.type('请输入姓名', name)
    await page.type('请输入手机号', phone)
    await page.enter('请输入手机号')
    return page.toasts().at(-1)
  }
  expect(await send('王Li', '13800000001')).toBe('请填写您的姓名,2-4个中文')
  expect(await send('王小明', '10800000001')).toBe('请填写正确的手机号码')
  // Both inputs were refused on the phone, before a request was made.
  expect(page.asked('/xuanfang_home.php userSave')).toEqual([])

  expect([await send('欧阳小小明', '12800000001'), fields()]).toEqual(['今天已经预约过了', ['欧阳小小明', '12800000001']])
  reply = { status: 'success', message: '预约成功' }
  expect([await send('王小明', '13800000001'), fields()]).toEqual(['预约成功', ['', '']])
  expect(page.asked('/xuanfang_home.php userSave').at(-1)).toMatchObject({ uid: '0', hid: '7', xf_lpid: '3', username: '王小明', phone: '13800000001' })
})

test('what is typed while an appointment is on its way stays', async () => {
  const answer = late()
  const page = await open({}, { '/xuanfang_home.php userSave': answer.due })
  await page.type('请输入姓名', '王小明')
  await page.type('请输入手机号', '13800000001')
  await page.enter('请输入手机号')
  await page.type('请输入姓名', '李小红')
  answer({ status: 'success' })
  await page.settle()
  // The name was changed while the answer was awaited and stays; the number is still the one that
  // was sent, and is emptied.
  expect(page.all('input').map(input => (input as HTMLInputElement).value)).toEqual(['李小红', ''])
})
