import { nextTick, readonly, ref, shallowRef } from 'vue'
import { column } from '../frame/column'

const view = globalThis.visualViewport
const height = ref(view?.height ?? innerHeight)
const hidden = shallowRef({ top: 0, bottom: 0 })

function measure() {
  if (!view) return
  height.value = view.height
  const bottom = column().clientHeight - view.offsetTop - view.height
  // A zoomed page is partly out of sight as well, and the bars of a browser are lower than any keyboard.
  hidden.value = view.scale === 1 && view.offsetTop + bottom > 100 ? { top: view.offsetTop, bottom } : { top: 0, bottom: 0 }
}

view?.addEventListener('resize', measure)
view?.addEventListener('scroll', measure)

/** How much of the window the phone's keyboard leaves, in px. */
export const heightAboveKeyboard = readonly(height)
/**
 * What an open keyboard takes of the client on phones that don't make the window smaller, in px: it covers the bottom, and
 * the phone has pushed the top away to show the field.
 */
export const hiddenByKeyboard = readonly(hidden)

/** The keyboard is still putting a word together, such as one in Pinyin. */
let isWriting = false
/** A field that leaves the page with such a word tells no end of it, but something else takes the focus. */
const ends = ['compositionend', 'focusin']
for (const event of ['compositionstart', ...ends]) window.addEventListener(event, () => (isWriting = event === 'compositionstart'), true)

/**
 * Such a word counts as typed once this has settled. A button that leaves the keyboard open waits for it before it sends a text
 * or empties its field: any other ends the word by itself.
 */
export async function endWord() {
  const field = document.activeElement
  if (!isWriting || !(field instanceof HTMLElement)) return
  field.blur()
  field.focus()
  // A field that hasn't been drawn with the word wouldn't be emptied of it.
  await nextTick()
}

/** Settles once there is no such word: until then a field loses whatever else is put into it. */
export async function wordEnded() {
  if (isWriting) await new Promise(end => ends.forEach(event => window.addEventListener(event, end, { once: true })))
}
