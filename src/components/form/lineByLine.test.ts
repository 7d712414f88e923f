/*
 * Checks where Enter leads in a form with the listeners of `lineByLine` attached. `pressIn` builds
 * the form anew for each call, presses the key in both lines and gives the key's hint, the focused
 * element and whether the default action was left to happen.
 */
import { expect, test } from 'vitest'
import { lineByLine } from './lineByLine'

/** A form of two lines with a box to tick between them. Gives where the key leads from each, and whether it sends the form. */
function pressIn(listeners: ReturnType<typeof lineByLine>, how: KeyboardEventInit = {}) {
  document.body.innerHTML = '<form><input id="area"><input type="checkbox"><input id="price"><button>发布</button></form>'
  const form = document.querySelector('form')!
  // `focusin` bubbles up to the form, which `focus` does not.
  form.addEventListener('focusin', listeners.focusin)
  form.addEventListener('keydown', listeners.keydown)
  return ['area', 'price'].map(id => {
    const line = document.querySelector<HTMLInputElement>(`#${id}`)!
    line.focus()
    const sends = line.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true, ...how }))
    return [line.enterKeyHint, document.activeElement?.id, sends]
  })
}

test('the keyboard\'s key leads from line to line, and sends the form only where it may', () => {
  // An empty id means the line lost the focus to the body, which closes the keyboard.
  expect(pressIn(lineByLine())).toEqual([['next', 'price', false], ['done', '', false]])
  expect(pressIn(lineByLine({ sends: true }))).toEqual([['next', 'price', false], ['go', 'price', true]])
})

test('a word that the keyboard still holds doesn\'t send a long form; the key that takes one stays in its line', () => {
  expect(pressIn(lineByLine(), { keyCode: 13, isComposing: true })).toEqual([['next', 'price', false], ['done', '', false]])
  // With 229 the key belongs to the input method: focus stays and the default is not prevented.
  // `isComposing` alone, as above with 13, doesn't hold the key back.
  expect(pressIn(lineByLine(), { keyCode: 229, isComposing: true })).toEqual([['next', 'area', true], ['done', 'price', true]])
})
