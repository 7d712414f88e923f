/** The heights of a row and of a heading, in px, and how many rows are drawn together. */
const [ROW, HEADING, BLOCK] = [48, 30, 20]

/** Rows that are drawn together, and where in the list they stand, in px. */
export interface Block<Row> {
  rows: Row[]
  top: number
  end: number
}

/** What begins with one letter. */
export interface Section<Row> {
  letter: string
  blocks: Block<Row>[]
  top: number
  height: number
}

/** Where each letter and its rows stand in the list. */
export function placeSections<Row>(sections: { letter: string; data: Row[] }[]): Section<Row>[] {
  let end = 0
  return sections.map(({ letter, data }) => {
    const top = end
    if (letter) end += HEADING
    const blocks = Array.from({ length: Math.ceil(data.length / BLOCK) }, (_, index) => {
      const rows = data.slice(index * BLOCK, (index + 1) * BLOCK)
      return { rows, top: end, end: (end += rows.length * ROW) }
    })
    return { letter, blocks, top, height: end - top }
  })
}
