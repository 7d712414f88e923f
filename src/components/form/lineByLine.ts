const isLine = (field: unknown): field is HTMLInputElement => field instanceof HTMLInputElement && !['checkbox', 'radio', 'file'].includes(field.type)

function lineAfter(line: HTMLInputElement) {
  const lines = [...(line.form?.elements ?? [])].filter(field => isLine(field) || field instanceof HTMLTextAreaElement)
  return lines[lines.indexOf(line) + 1] as HTMLElement | undefined
}

/**
 * Listeners of a form whose lines are typed one after the other: the keyboard's key leads to the next one. After the last
 * one it `sends` the form, or, where only the button may do that, the keyboard closes.
 */
export const lineByLine = ({ sends = false } = {}) => ({
  focusin({ target }: FocusEvent) {
    if (isLine(target)) target.enterKeyHint = lineAfter(target) ? 'next' : sends ? 'go' : 'done'
  },
  keydown(event: KeyboardEvent) {
    const { target, key, keyCode } = event
    // This code is that of the key when it only takes a word of the Chinese keyboard. Some keyboards hold every word until the line is left.
    if (key !== 'Enter' || keyCode === 229 || !isLine(target)) return
    const next = lineAfter(target)
    if (!next && sends) return
    event.preventDefault()
    if (next) next.focus()
    else target.blur()
  },
})
