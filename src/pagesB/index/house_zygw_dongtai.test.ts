/*
 * Runs two post lists through the same steps: filter by label, like a post, call its author. They
 * differ in the operations they ask, in how the counts are spelled (photoCount or photos_count)
 * and in whether the call is logged, which the table states for each route.
 */
import { expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'

const post = { id: 1, type: 1, title: '动态', photos: ['a', 'b'], phone: '138', user_group: 9, uid: 3, consultantid: 501 }
const dial = vi.hoisted(() => vi.fn())
vi.mock('@/platform/phone', async original => ({ ...(await original<object>()), dial }))

// The last column holds the consultants whose calls get logged: 501 on the first route, nobody on
// the second.
test.each([
  ['house_zygw_dongtai', 'zygwLabel', 'zygwdongtaiList', { photoCount: 2, supportCount: 4 }, ['501']],
  ['zx_contents', 'zx_contents_label', 'zx_contents_all', { photos_count: 2, support_count: 4 }, []],
])('%s lists posts by label and dials their author', async (route, labels, list, own, logged) => {
  localStorage.loginUser = JSON.stringify({ uid: 7 })
  const page = await openPage(`/pagesB/index/${route}?hid=101&id=9`, {
    [`/house.php ${labels}`]: [{ name: '全部', count: 2, val: '' }, { name: '工地', count: 1, val: 'gd' }],
    [`/house.php ${list}`]: { list: [{ ...post, ...own }], total_page: 1 },
    '/comActive.php doSupport': { status: 'success', support: 57 },
  })
  expect(page.all('.photo-grid img')).toHaveLength(2)
  await page.tap('工地(1)')
  expect(page.asked(`/house.php ${list}`).map(({ label, id, p }) => [label, id, p])).toEqual([['', '9', '1'], ['gd', '9', '1']])

  await page.tap('点赞')
  // The like counts at once, 4 to 5; the server's own number, 57, replaces that within 1.5 s.
  expect(page.find('[aria-label="点赞"]')?.textContent).toBe('5')
  await page.settle(1500)
  expect(page.find('[aria-label="点赞"]')?.textContent).toBe('57')

  await page.tap('打电话给')
  expect(dial).toHaveBeenLastCalledWith('138')
  expect(page.asked('/zygw.php call').map(({ zygwid }) => zygwid)).toEqual(logged)
})
