import { Refusal } from '../script'

/**
 * What a comparison says about one thing: a text, or one with a longer explanation or a page behind it, a word that stands
 * out before it or a small one after it. Several texts are of the type "arr".
 */
type Value = string | { name: string | string[]; type?: 'arr'; desc?: string; url?: string; prefix?: string; small?: string }

/** A line of the comparison; without a value it is the title over the lines that follow. */
export type Line<T> = [name: string, value?: (thing: T) => Value]

/** The most things that are compared at once. */
export const MOST = 6

/** Compares things side by side: `head` is what stands over the column of one. */
export function comparison<T>(things: T[], lines: Line<T>[], head: (thing: T) => object) {
  if (!things.length) throw new Refusal('对比的内容不存在或已下架')
  const cells = lines.map(([, value]) => things.map(thing => {
    const told = value?.(thing) ?? ''
    return { desc: '', url: '', ...typeof told === 'string' ? { name: told } : told }
  }))
  const same = cells.map(row => row.every(({ name, desc }) => String(name) === String(row[0]?.name) && desc === row[0]?.desc))
  const line = (index: number) => ({ type: lines[index]?.[1] ? '' : 'line', same: same[index] ?? false, show: true })
  return {
    columnList: lines.map(([name], index) => ({ name, ...line(index) })),
    resultList: things.map((thing, column) => ({ ...head(thing), list: cells.map((row, index) => ({ ...line(index), ...row[column] })) })),
  }
}
