const order = new Intl.Collator('zh-CN-u-co-pinyin')

/** For each letter the first character that is read with it. */
const letters = [...'ABCDEFGHJKLMNOPQRSTWXYZ']
const firsts = [...'阿八嚓哒妸发旮哈讥咔垃妈拿噢妑七呥扨它穵夕丫帀']

/** The letters that a name is read by: 望江云璟 is WJYJ. */
const initials = (name: string) =>
  // In names of places 长 is "chang".
  [...name.replaceAll('长', '常')].map(sign => letters[firsts.findLastIndex(first => order.compare(first, sign) <= 0)] ?? '').join('')

/** The sections of a list by first letter. */
export const byLetter = <T extends { name: string }>(rows: readonly T[]) =>
  letters.flatMap(letter => {
    const data = rows.filter(({ name }) => initials(name).startsWith(letter))
    return data.length ? [{ letter, data: data.sort((a, b) => order.compare(a.name, b.name)) }] : []
  })

/** Whether a name holds a word, or is read by these letters. */
export const isNamed = ({ name }: { name: string }, word: string) =>
  name.toUpperCase().includes(word.toUpperCase()) || initials(name).startsWith(word.toUpperCase())
