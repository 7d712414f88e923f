/** A text that somebody has written, with what others say to it, and so on. */
export interface Written {
  /** What has to be true of the thing that it is about. A word with "!" must not be true. */
  needs: string[]
  /** What its pictures show; none for a text alone. */
  shows: string[]
  /** A headline, where it has one. */
  title: string
  text: string
  /** Who says it: whoever began the talk (<), the host, such as the post's author or the seller (>), a certain user, or somebody else. */
  by: '<' | '>' | number | undefined
  replies: Written[]
}

/**
 * Reads texts that stand one a line, as "needs | shows | text" or "needs | shows | headline | text" or a text alone.
 * What is said to a text stands under it, further to the right.
 */
export function written(lines: string): Written[] {
  const all: Written[] = []
  const open: { depth: number; replies: Written[] }[] = [{ depth: -1, replies: all }]
  for (const line of lines.split('\n').filter(line => line.trim())) {
    const depth = line.search(/\S/)
    while ((open.at(-1)?.depth ?? -1) >= depth) open.pop()
    const parts = line.split('|').map(part => part.trim())
    const [needs = '', shows = '', title = ''] = parts.length > 2 ? parts : []
    const [, sign, text = ''] = /^(<|>|@\d+)?\s*(.*)$/.exec(parts.at(-1) ?? '') ?? []
    const by = sign === '<' || sign === '>' ? sign : sign ? Number(sign.slice(1)) : undefined
    const told: Written = {
      needs: needs.split(' ').filter(Boolean),
      shows: shows.split(' ').filter(Boolean),
      title: parts.length > 3 ? title : '',
      text,
      by,
      replies: [],
    }
    open.at(-1)?.replies.push(told)
    open.push({ depth, replies: told.replies })
  }
  return all
}
