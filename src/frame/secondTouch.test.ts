import { expect, test } from 'vitest'
import { createApp } from 'vue'
import { push, relaunch } from '@/frame/stack'
import { ownPages } from '@/testing/phone'
import { dropSecondTouches } from './secondTouch'

test.each<[string, { gone?: boolean; opens?: boolean; after?: number; x?: number }, boolean]>([
  ['at once on what has taken its place', { gone: true }, false],
  ['at once on the same button', {}, true],
  ['at once on the page that the first has opened', { opens: true }, false],
  ['somewhat later', { gone: true, after: 400 }, true],
  ['elsewhere', { gone: true, x: 150 }, true],
])('a second touch %s', (_, { gone, opens, after = 120, x = 100 }, counts) => {
  for (const route of ['pagesD/index/topic_index', 'pagesD/index/topic_detail']) ownPages.set(route, { render: () => '' })
  relaunch('/pagesD/index/topic_index')
  const app = createApp({ setup: dropSecondTouches, render: () => null })
  app.mount(document.createElement('div'))
  const add = () => document.body.appendChild(document.createElement('button'))
  const [grab, call] = [add(), add()]
  let calls = 0
  call.onclick = () => calls++
  const touch = (button: Element, clientX: number, timeStamp: number) =>
    button.dispatchEvent(Object.defineProperty(new MouseEvent('click', { bubbles: true, cancelable: true, detail: 1, clientX, clientY: 300 }), 'timeStamp', { value: timeStamp }))

  touch(grab, 100, 1000)
  if (gone) grab.remove()
  if (opens) push('/pagesD/index/topic_detail')
  touch(call, x, 1000 + after)
  expect(calls).toBe(Number(counts))
  app.unmount()
})
