/** Puts a text on the clipboard; true when it is there. */
export async function copyText(text: string) {
  try {
    await navigator.clipboard.writeText(text)
    return true
  } catch {
    return copyOldWay(text)
  }
}

/** Browsers keep the clipboard's own interface from addresses without a certificate. */
function copyOldWay(text: string) {
  const field = document.body.appendChild(document.createElement('textarea'))
  field.value = text
  field.style.cssText = 'position:fixed;top:0;opacity:0'
  field.select()
  const copied = document.execCommand?.('copy') ?? false
  field.remove()
  return copied
}
