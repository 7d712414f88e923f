/** The words by which a home is found that has so many rooms. */
export const roomWords = ({ rooms, halls }: { rooms: number; halls: number }) => [`${rooms}室`, `${rooms}室${halls}厅`]

/** "三房两厅" is "3室2厅", and "三居室" is "3室": people write rooms in many ways. */
const counted = (text: string) => text.replace(/([1-5一二两三四五])(居室|[室房居厅卫])/g, (_, count: string, room: string) =>
  `${Number(count) || '一二三四五'.indexOf(count.replace('两', '二')) + 1}${room.replace(/居室|[房居]/, '室')}`)

/** A record is found when it tells every word; words that were typed together count one by one: "东湖新区地铁口". */
export function finds(keys: string, words: string[]) {
  const text = counted(words.join(' '))
  const known = [...new Set(words.map(counted))].filter(Boolean).sort((a, b) => b.length - a.length)
  return counted(keys).split(/\s+/).every(key => text.includes(key) || !known.reduce((rest, word) => rest.replaceAll(word, ''), key))
}
