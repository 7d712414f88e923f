export const roomWords = ['', '一居', '两居', '三居', '四居', '五居']

/** A record is found when it tells every word; words that were typed together count one by one: "东湖新区地铁口". */
export function finds(keys: string, words: string[]) {
  const text = words.join(' ')
  const known = [...new Set(words)].filter(Boolean).sort((a, b) => b.length - a.length)
  return keys.split(/\s+/).every(key => text.includes(key) || !known.reduce((rest, word) => rest.replaceAll(word, ''), key))
}
