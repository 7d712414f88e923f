/*
 * Opens the library page for a test, with set replies for its base data, its overview and its
 * list, and adds helpers to look up the last request and to touch things by their names. Replies
 * given by the test are spread last, so one for the same operation replaces the set one.
 */
import { openPage } from '@/testing/page'
import { phone } from '@/testing/phone'

export const list = '/esf_dujia.php house'
export const overview = '/esf_dujia.php propose'

/** A colleague's home, as the portal tells it. */
export const home = (id: number, more: object = {}) => ({
  id,
  url: `/pagesC/index/esf_detail?id=${id}`,
  title: `房${id}`,
  cell: '江滨花园',
  hid: 301,
  disttext: '临江区',
  district: 1,
  price: '98万',
  ...more,
})

/**
 * The place is the value, and 0 is the one checked: `options('两室', '三室')` gives 不限 as 0 and
 * checked, 两室 as 1, 三室 as 2.
 */
const options = (...names: string[]) => ['不限', ...names].map((name, value) => ({ name, value, checked: !value }))

/** The library as an agent opens it, with a filter and three homes. */
export async function openLibrary(replies: typeof phone.replies = {}) {
  // A test that has set its own user before keeps it.
  localStorage.loginUser ??= JSON.stringify({ uid: 2, user_group: 5 })
  const page = await openPage('/pagesG/my/esf_dujia', {
    '/esf_dujia.php base': {
      user_group: 5,
      topTabs: ['独家房源', '我的独家', '我的收藏夹', '分享记录'].map((name, index) => ({ name, value: index + 1 })),
      distList: options('临江区', '北渡区'),
      priceList: options('百万以下'),
      unitsList: options('两室', '三室'),
      areaList: [{ name: '90㎡以下', value: 7 }],
      orderList: options('价格从低到高'),
    },
    [overview]: { midTabs: [{ name: '今日更新', value: 4, total: 2 }] },
    [list]: { list: [1, 2, 3].map(id => home(id)), total_num: 3, total_page: 2 },
    ...replies,
  })
  return {
    ...page,
    last: (operation = list) => page.asked(operation).at(-1),
    /** Touches one tab, panel or option after the other. */
    async go(...names: string[]) {
      // Of several buttons with the same name the last one in the page is touched; without such a
      // button the name itself goes to `tap`.
      for (const name of names) await page.tap(page.all('button').findLast(({ textContent }) => textContent?.trim() === name) ?? name)
    },
  }
}
