/*
 * Mounts the key handling once for all tests, then focuses each line with an id, presses Enter
 * there and compares the key's name, the element focused afterwards and whether the browser may
 * still act on the key.
 */
import { afterEach, expect, test } from 'vitest'
import { createApp } from 'vue'
import { leadThroughForms } from './formLines'

const app = createApp({ setup: leadThroughForms, render: () => null })
app.mount(document.createElement('div'))
afterEach(() => document.body.replaceChildren())

/** Gives what the key is called in each line, where it leads, and whether it sends the form. */
function pressIn(form: string, how: KeyboardEventInit = {}) {
  document.body.innerHTML = form
  return [...document.querySelectorAll<HTMLInputElement>('[id]')].map(line => {
    line.focus()
    // `dispatchEvent` gives false once a listener has called `preventDefault`, so true means that
    // Enter was left to the browser.
    const sends = line.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true, ...how }))
    return [line.enterKeyHint, document.activeElement?.id, sends]
  })
}

/**
 * From `area` the focus passes over the checkbox, which isn't a line, and the disabled input,
 * which refuses it, and ends on `price`.
 */
const lines = '<input id="area"><input type="checkbox"><input disabled><input id="price"><button>发布</button></form>'
const short = `<form>${lines}`
const long = `<form data-sent-by="button">${lines}`

test('the keyboard\'s key leads from line to line, and sends the form only where it may', () => {
  expect(pressIn(short)).toEqual([['next', 'price', false], ['go', 'price', true]])
  // After the blur the body is the active element, and its id is empty.
  expect(pressIn(long)).toEqual([['next', 'price', false], ['done', '', false]])
})

test('the only line of a form, such as a search, keeps its key', () => {
  expect(pressIn('<form><input id="keys"></form>')).toEqual([[undefined, 'keys', true]])
})

test('a line outside of forms, such as a price in a filter, lets the keyboard close', () => {
  expect(pressIn('<input id="price">')).toEqual([['done', '', false]])
})

test('a word that the keyboard still holds doesn\'t send a long form; the key that takes one stays in its line', () => {
  expect(pressIn(long, { keyCode: 13, isComposing: true })).toEqual([['next', 'price', false], ['done', '', false]])
  // The names still come, since the focus sets them and not the key.
  expect(pressIn(long, { keyCode: 229, isComposing: true })).toEqual([['next', 'area', true], ['done', 'price', true]])
})
