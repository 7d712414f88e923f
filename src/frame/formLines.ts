/** What is typed into; the rest of a form is chosen. */
const isLine = (field: unknown): field is HTMLInputElement => field instanceof HTMLInputElement && !['checkbox', 'radio', 'file', 'range'].includes(field.type)

function linesAfter(line: HTMLInputElement) {
  const lines = [...(line.form?.elements ?? [])].filter(field => isLine(field) || field instanceof HTMLTextAreaElement)
  return { isAlone: lines.length < 2, after: lines.slice(lines.indexOf(line) + 1) as HTMLElement[] }
}

/** A key would send such a form before all is chosen, and has nothing to send outside of one: after the last line the keyboard closes. */
const isSentByButton = ({ form }: HTMLInputElement) => !form || form.dataset.sentBy === 'button'

function nameKey({ target }: FocusEvent) {
  if (!isLine(target)) return
  const { isAlone, after } = linesAfter(target)
  const key = after.length ? 'next' : isSentByButton(target) ? 'done' : 'go'
  // The only line of a form, such as a search, has a key of its own.
  if (!isAlone || key === 'done') target.enterKeyHint = key
}

function goOn(event: KeyboardEvent) {
  const { target, key, keyCode } = event
  // This code is that of the key when it only takes a word of the Chinese keyboard. Some keyboards hold every word until the line is left.
  if (key !== 'Enter' || keyCode === 229 || !isLine(target)) return
  const next = linesAfter(target).after.find(line => {
    line.focus()
    // What is put away or locked doesn't take it.
    return line === document.activeElement
  })
  if (!next && !isSentByButton(target)) return
  event.preventDefault()
  if (!next) target.blur()
}

/** The keyboard's key leads from line to line of a form, and sends it from the last one, unless the form has `data-sent-by="button"`. */
export function leadThroughForms() {
  addEventListener('focusin', nameKey)
  addEventListener('keydown', goOn)
  onUnmounted(() => {
    removeEventListener('focusin', nameKey)
    removeEventListener('keydown', goOn)
  })
}
