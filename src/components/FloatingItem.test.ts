/*
 * Mounts floating things together and checks the places they agree on, then scrolls to see when
 * they step aside. The items share one column, so one that comes or goes moves the others; the
 * tests change what is shown and read all places again.
 */
import { h, reactive } from 'vue'
import { expect, test } from 'vitest'
import { openWith } from '@/testing/page'
import BottomBar from './BottomBar.vue'
import CornerButton from './CornerButton.vue'
import FloatingItem from './FloatingItem.vue'
import FloatingPicture from './FloatingPicture.vue'
import ScrollArea from './ScrollArea.vue'

const open = (view: () => unknown) => openWith(() => ({}), { view })

test('what floats over a page stands in one column above its bar, and one thing at a time is large', async () => {
  const shown = reactive({ envelope: false, bar: false })
  const { page } = await open(() => [
    h(FloatingPicture, { src: '/gift.png', label: '活动' }),
    h(CornerButton, () => '提问'),
    shown.envelope && h(FloatingItem, { large: true }, () => '红包'),
    h(CornerButton, () => '分享'),
    shown.bar && h(BottomBar),
  ])
  const places = () =>
    page.all('.floating-item').map(item => {
      // The picture has no text of its own to be told by, only its label.
      const name = item.querySelector('[aria-label="活动"]') ? '活动' : item.textContent
      return `${name} ${item.querySelector<HTMLElement>('.float')?.style.getPropertyValue('--up')}${item.classList.contains('large') ? ' large' : ''}`
    })
  // Small items lie 58px apart in the order of the page, and the large one stands on top of them:
  // 2 * 58 = 116.
  expect(places()).toEqual(['活动 116px large', '提问 0px', '分享 58px'])
  Object.assign(shown, { envelope: true, bar: true })
  await page.settle()
  // The bar lifts the column by 64px. The envelope takes over being large, so the picture shrinks
  // into the first place and the envelope stands at 64 + 3 * 58 = 238.
  expect(places()).toEqual(['活动 64px', '提问 122px', '红包 238px large', '分享 180px'])
  Object.assign(shown, { envelope: false, bar: false })
  await page.settle()
  expect(places()).toEqual(['活动 116px large', '提问 0px', '分享 58px'])
})

test('it stands half behind the edge while somebody reads on, also in a part that scrolls by itself, unless it says otherwise', async () => {
  const { page } = await open(() => [h(FloatingItem), h(FloatingItem, { aside: false }), h(ScrollArea)])
  const aside = () => page.all('.float').map(float => float.classList.contains('aside'))
  const after = async (top: number) => (await page.scroll(top), aside()[0])
  // Scrolling on from 60 to 62 keeps it aside, and going back up to 30 brings it out.
  expect([await after(5), await after(60), await after(62), await after(30), await after(90)]).toEqual([false, true, true, false, true])
  expect(aside()).toEqual([true, false])

  await page.scroll(0)
  const part = page.find('.scroll-area')
  Object.defineProperty(part, 'scrollTop', { value: 200 })
  part?.dispatchEvent(new Event('scroll'))
  await page.settle()
  expect(aside()).toEqual([true, false])
})
