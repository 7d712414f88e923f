import { expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { dropSecondTouches } from './secondTouch'

test.each<[string, { gone?: boolean; covered?: boolean; beside?: boolean; after?: number; x?: number }, boolean]>([
  ['at once on what has taken its place', { gone: true }, false],
  ['at once on what has come over it', { covered: true }, false],
  ['at once on another button near by', {}, true],
  ['at once on the next line of a wheel that has turned on', { covered: true, beside: true }, true],
  ['somewhat later', { gone: true, after: 400 }, true],
  ['elsewhere', { gone: true, x: 150 }, true],
])('a second touch %s', (_, { gone, covered, beside, after = 120, x = 100 }, counts) => {
  const app = createApp({ setup: dropSecondTouches, render: () => null })
  app.mount(document.createElement('div'))
  const add = (tag: string, parent: Element = document.body) => parent.appendChild(document.createElement(tag))
  const grab = add('button')
  const call = add('button', beside ? document.body : add('div'))
  let calls = 0
  call.onclick = () => calls++
  const touch = (button: Element, clientX: number, timeStamp: number) =>
    button.dispatchEvent(Object.defineProperty(new MouseEvent('click', { bubbles: true, cancelable: true, detail: 1, clientX, clientY: 300 }), 'timeStamp', { value: timeStamp }))

  touch(grab, 100, 1000)
  if (gone) grab.remove()
  vi.spyOn(document, 'elementFromPoint').mockReturnValue(gone || covered ? call : grab)
  touch(call, x, 1000 + after)
  expect(calls).toBe(Number(counts))
  app.unmount()
})
