/**
 * Without these the client knows neither its user, nor whose the other texts are, nor itself: on a phone that takes nothing more
 * they live as long as it runs.
 */
const needed = new Set(['loginUser', 'owners', 'deviceUuid', 'pushClientId'])
const inMemory = new Map<string, string>()

/** Texts kept on the phone. A storage that is full or switched off reads as empty and loses writes. */
export function getStorage(key: string) {
  try {
    return inMemory.get(key) ?? localStorage.getItem(key) ?? ''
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
    inMemory.delete(key)
    return true
  } catch {
    if (!needed.has(key)) return false
    // The next start mustn't find an older one.
    removeStorage(key)
    inMemory.set(key, text)
    return true
  }
}

export function removeStorage(key: string) {
  inMemory.delete(key)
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
