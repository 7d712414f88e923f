/*
 * Counts how often two tabs ask for their lists while swipes and touches on titles go from one to
 * the other. `open` mounts the tabs with empty replies unless a test gives others, and adds
 * `swipe`, which scrolls to a tab's place at 375 px a tab, and `counts`, the requests of tab one
 * and tab two. The lists are tied to their tabs by the `tabList` option.
 */
import { h } from 'vue'
import { expect, test } from 'vitest'
import { openWith } from '@/testing/page'
import { late, noNetwork, phone } from '@/testing/phone'
import ListEnd from '../ListEnd.vue'
import SwipeTabs from './SwipeTabs.vue'

/** What all tabs are searched for. */
const keys = ref('')

const List = defineComponent({
  props: { kind: { type: String, required: true } },
  setup({ kind }) {
    // `keys` is read within the function, so a request carries what is searched for at that
    // moment.
    const list = usePagedList('/x.php', () => ({ ac: kind, keys: keys.value }), { list: [{ id: '' }], total_page: 0 }, tabList)
    return () => [...list.rows.map(({ id }) => h('p', id)), h(ListEnd, { list, empty: `no ${kind}` })]
  },
})

const none = { list: [], total_page: 1 }

async function open(replies: typeof phone.replies) {
  const tabs = ['one', 'two'].map(value => ({ name: value.toUpperCase(), value }))
  const { page } = await openWith(() => ({}), {
    replies: { '/x.php one': none, '/x.php two': none, ...replies },
    view: () => h(SwipeTabs, { tabs }, { default: ({ value }: { value: string }) => h(List, { kind: value }) }),
  })
  const frame = page.find('.swipe-pages')!
  frame.getBoundingClientRect = () => new DOMRect(0, 0, 375, 600)
  return {
    ...page,
    async swipe(index: number) {
      frame.scrollLeft = index * 375
      for (const event of ['scroll', 'scrollend']) frame.dispatchEvent(new Event(event))
      await page.settle(120)
    },
    counts: () => [page.asked('/x.php one').length, page.asked('/x.php two').length],
  }
}

test('an empty tab asks again at each touch on its title, and at the first time that the finger brings it up', async () => {
  const page = await open({})
  expect(page.counts()).toEqual([1, 0])
  await page.swipe(1)
  expect([page.counts(), page.find('[aria-selected=true]')?.textContent]).toEqual([[1, 1], 'TWO'])
  // Tab one was there from the start, so its first return by finger asks once more, 1 to 2; the
  // other turns ask nothing.
  for (const index of [0, 1, 0, 1]) await page.swipe(index)
  expect(page.counts()).toEqual([2, 1])
  await page.tap('TWO')
  await page.tap('TWO')
  expect(page.counts()).toEqual([2, 3])

  phone.replies['/x.php two'] = { list: [{ id: 'row' }], total_page: 1 }
  // This touch still finds the tab empty and fetches the row; the next one finds the row and asks
  // nothing, so 3 becomes 4.
  await page.tap('TWO')
  await page.tap('TWO')
  expect(page.counts()).toEqual([2, 4])
})

test('a tab that was asked for something else begins anew when it is back, be it by the finger', async () => {
  const rows = { list: [{ id: 'row' }], total_page: 1 }
  const page = await open({ '/x.php one': rows, '/x.php two': rows })
  await page.swipe(1)
  await page.tap('ONE')
  keys.value = 'river'
  // Tab two was last asked without "river", so it asks anew, as tab one does at the next swipe;
  // the third finds its list up to date.
  await page.swipe(1)
  await page.swipe(0)
  await page.swipe(1)
  // The tests share this ref, so it is put back before a check that may throw.
  keys.value = ''
  expect(page.counts()).toEqual([2, 2])
})

test('a late reply goes to the tab that asked; it isn\'t asked again meanwhile', async () => {
  const answer = late()
  const page = await open({ '/x.php one': answer.due })
  // The tab has no rows yet, but its request is still out, so this touch adds none.
  await page.tap('ONE')
  await page.tap('TWO')
  answer({ list: [{ id: 'late' }], total_page: 1 })
  await page.settle()
  expect([page.counts(), ...page.all('.scroll-area').map(area => area.textContent?.trim())]).toEqual([[1, 1], 'late', 'no two'])
})

test('without an answer the busy mark ends, and the title asks again', async () => {
  const page = await open({ '/x.php one': noNetwork })
  expect(page.text()).not.toContain('加载中')
  phone.replies['/x.php one'] = { list: [{ id: 'row' }], total_page: 1 }
  await page.tap('ONE')
  expect(page.text()).toContain('row')
})
