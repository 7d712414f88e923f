/** Gives a finished file to the phone, which asks the user what to do with it; a browser keeps it. */
export function saveFile(path: string, name: string) {
  const link = document.createElement('a')
  link.href = path
  link.download = name
  link.click()
}

/** Opens a web page or a store outside of the client. */
export function openOutside(url: string) {
  if (/^(https?|itms[\w-]*|market):/i.test(url)) window.open(url, '_blank', 'noopener')
}
