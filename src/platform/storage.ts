/** Texts kept on the phone. A storage that is full or switched off reads as empty and loses writes. */
export function getStorage(key: string) {
  try {
    return localStorage.getItem(key) ?? ''
  } catch {
    return ''
  }
}

/** Whether texts can be read at all. */
export function storageWorks() {
  try {
    localStorage.getItem('')
    return true
  } catch {
    return false
  }
}

export function setStorage(key: string, text: string) {
  try {
    localStorage.setItem(key, text)
    return true
  } catch {
    return false
  }
}

export function removeStorage(key: string) {
  try {
    localStorage.removeItem(key)
    return true
  } catch {
    return false
  }
}

/** The names of all texts that are kept. */
export function storedKeys() {
  try {
    return Object.keys(localStorage)
  } catch {
    return []
  }
}
