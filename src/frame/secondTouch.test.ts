/*
 * Clicks `grab` and then `call` at a set distance and time, and checks for each case whether the
 * second click reaches its button.
 */
import { expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { dropSecondTouches } from './secondTouch'

test.each<[string, { gone?: boolean; covered?: boolean; moved?: boolean; after?: number; x?: number }, boolean]>([
  ['at once on what has taken its place', { gone: true }, false],
  ['at once on what has come over it', { covered: true }, false],
  ['at once on another button near by', {}, true],
  ['at once on what a wheel or the page has brought there', { covered: true, moved: true }, true],
  ['somewhat later', { gone: true, after: 400 }, true],
  ['elsewhere', { gone: true, x: 150 }, true],
])('a second touch %s', (_, { gone, covered, moved, after = 120, x = 100 }, counts) => {
  const app = createApp({ setup: dropSecondTouches, render: () => null })
  app.mount(document.createElement('div'))
  const add = () => document.body.appendChild(document.createElement('button'))
  const [grab, call] = [add(), add()]
  // Both touches land at y 300: the box from 280 to 320 holds that point, the one from 200 to 240
  // doesn't, and a removed button has no width.
  const box = () => (gone ? new DOMRect() : new DOMRect(80, moved ? 200 : 280, 40, 40))
  vi.spyOn(grab, 'getBoundingClientRect').mockImplementation(box)
  let calls = 0
  call.onclick = () => calls++
  // With a `detail` of 0 the click would pass for a key press and be ignored.
  const touch = (button: Element, clientX: number, timeStamp: number) =>
    button.dispatchEvent(Object.defineProperty(new MouseEvent('click', { bubbles: true, cancelable: true, detail: 1, clientX, clientY: 300 }), 'timeStamp', { value: timeStamp }))

  touch(grab, 100, 1000)
  if (gone) grab.remove()
  vi.spyOn(document, 'elementFromPoint').mockReturnValue(gone || covered ? call : grab)
  touch(call, x, 1000 + after)
  expect(calls).toBe(Number(counts))
  // A listener left behind would measure the next case's first touch, at 1000 again, against this
  // case's last one.
  app.unmount()
})
