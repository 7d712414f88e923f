/*
 * Checks how a project is chosen from lists sorted by letter, and how the choice gets back to the
 * form that asked for it. The first two tests open the chooser through useHouseChoice from another
 * page, the others open it directly to search, to slide a finger along the letters and to use the
 * keys. The replies hold three letters, of which C has no projects.
 */
import { expect, test } from 'vitest'
import { appEvents } from '@/frame/events'
import { push } from '@/frame/stack'
import { openPage, openWith } from '@/testing/page'

const sections = [
  { letter: 'B', data: [{ hid: 1, hname: '北渡春晓' }] },
  { letter: 'C', data: [] },
  { letter: 'D', data: [{ hid: '0x', hname: '东湖天宸' }] },
]
const SEARCH = '请输入关键字'

test('a page gets the project that was chosen, and keeps its own when none was', async () => {
  const form = { hid: 5, hname: '旧' }
  const { page, made } = await openWith(() => ({ choose: useHouseChoice(house => Object.assign(form, house)) }), { replies: { '/house.php houseIndex': sections } })
  made.choose()
  await page.settle()
  expect(page.address()).toBe('/pagesA/index/house_choose')
  // Going back without a choice must leave the form as it was.
  await page.back()
  expect(form).toEqual({ hid: 5, hname: '旧' })

  made.choose()
  await page.settle()
  await page.tap('东湖天宸')
  // The tap also closes the chooser, so the address is again that of the page which asked. An hid
  // that isn't a number, here "0x", arrives unchanged.
  expect([form, page.address()]).toEqual([{ hid: '0x', hname: '东湖天宸' }, '/pagesD/index/topic_index'])
  // What another page chooses afterwards is its own.
  appEvents.emit('house_list_choose', { hid: 9, hname: '别的' })
  expect(form.hid).toBe('0x')
})

test('a choice is for the form that asked for it last, not for one further below', async () => {
  const form = { hid: 5 }
  const { page, made } = await openWith(() => ({ choose: useHouseChoice(house => Object.assign(form, house)) }), { replies: { '/house.php houseIndex': sections } })
  made.choose()
  await page.settle()
  // The first chooser is still open beneath this page, so two forms are waiting when a project is
  // tapped.
  push('/pagesD/index/video_pub')
  await page.settle()
  await page.tap('选择楼盘')
  await page.tap('东湖天宸')
  expect([page.text().includes('东湖天宸'), form]).toEqual([true, { hid: 5 }])
})

test('searches in small letters; the list of letters comes back when nothing is found or the box is emptied', async () => {
  const page = await openPage('/pagesA/index/house_choose', {
    '/house.php houseIndex': sections,
    '/house.php houseIndexSearch': ({ keys }: Record<string, unknown>) => (keys === 'abc' ? [{ hid: 3, hname: 'ABC公馆' }] : []),
  })
  // The box is still empty here, and this must send no request: the check below finds just the one
  // for "abc".
  await page.enter(SEARCH)
  await page.type(SEARCH, 'ABC')
  await page.enter(SEARCH)
  expect(page.asked('/house.php houseIndexSearch')).toMatchObject([{ keys: 'abc' }])
  expect(page.find('input')).toHaveProperty('value', 'abc')
  expect(page.all('.name').map(row => row.textContent)).toEqual(['ABC公馆'])
  await page.type(SEARCH, '')
  await page.enter(SEARCH)
  expect(page.all('.name')).toHaveLength(1)
  await page.type(SEARCH, '无')
  await page.enter(SEARCH)
  // With nothing found, a toast says so and the two projects of the sections are listed.
  expect([page.toasts(), page.all('.name').length]).toEqual([['没有相关楼盘'], 2])
})

test('a finger on the letters leads to their section', async () => {
  const page = await openPage('/pagesA/index/house_choose', { '/house.php houseIndex': sections })
  const rail = page.all('nav')[0]!
  // The test sets the size itself: 300 high from 100 on, so three letters get 100 each, B from
  // 100, C from 200 and D from 300. Thus 310 means D and 210 means C.
  rail.getBoundingClientRect = () => new DOMRect(0, 100, 32, 300)
  const touch = async (type: string, clientY: number) => {
    rail.dispatchEvent(Object.assign(new Event(type, { cancelable: true }), { touches: [{ clientY }] }))
    await page.settle()
  }
  const shown = () => [page.find('[aria-current=true]')?.textContent, page.find('.bubble')?.textContent]
  await touch('touchstart', 310)
  expect(shown()).toEqual(['D', 'D'])
  // 450 lies below the rail, which ends at 400, and still counts as its last letter.
  await touch('touchmove', 450)
  expect(shown()).toEqual(['D', 'D'])
  // The bubble goes away while the finger rests, but the letter stays marked until the touch ends.
  await page.settle(2000)
  expect(shown()).toEqual(['D', undefined])
  await touch('touchmove', 210)
  expect(shown()).toEqual(['C', 'C'])
  await touch('touchend', 210)
  expect(shown()).toEqual([undefined, undefined])
})

test('arrow keys turn the letters; whoever chooses one reads on from it', async () => {
  const page = await openPage('/pagesA/index/house_choose', { '/house.php houseIndex': sections })
  const key = async (name: string) => {
    // The key goes to whatever has the focus at that moment, so the steps add up only if the focus
    // moves along with the letter.
    document.activeElement!.dispatchEvent(new KeyboardEvent('keydown', { key: name, bubbles: true }))
    await page.settle()
  }
  const focused = () => [document.activeElement?.tagName, document.activeElement?.textContent]
  const [first] = page.all('nav [tabindex="0"]')
  first!.focus()
  for (const name of ['ArrowUp', 'ArrowDown', 'ArrowDown', 'ArrowDown']) await key(name)
  expect([focused(), page.find('.bubble')?.textContent]).toEqual([['BUTTON', 'D'], 'D'])
  await page.tap(page.all('nav button')[1]!)
  // Choosing a letter moves the focus from its button to the heading of the section, even for C,
  // which is empty.
  expect(focused()).toEqual(['H2', 'C'])
})
