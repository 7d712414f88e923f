import { removeStorage } from '@/platform/storage'

/** The ten words that the user has searched for last, newest first; each kind of search has its own. */
export function useRecentWords(kind: () => string | number) {
  const key = () => `search${kind()}_historyKeys`
  const words = ref<string[]>([])
  const read = () => (words.value = getStorageList<string>(key(), getOwnText))
  watch(key, read, { immediate: true })
  // Another search page may have changed them.
  onPageShow(read)

  return {
    words,
    /** A word that is there keeps its place. */
    add(word: string) {
      if (words.value.includes(word)) return
      words.value = [word, ...words.value].slice(0, 10)
      setOwnText(key(), JSON.stringify(words.value))
    },
    clear() {
      removeStorage(key())
      words.value = []
    },
  }
}
