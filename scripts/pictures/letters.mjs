// Draws the characters that the portal's map writes, for portal/tiles/letters.ts. Run again when the map gets new names.
import { chromium } from '@playwright/test'
import { writeFileSync } from 'node:fs'
import { deflateSync } from 'node:zlib'
import { createServer } from 'vite'
import { installChromium } from '../install.mjs'

const vite = await createServer({ logLevel: 'error', server: { middlewareMode: true } })
const { letters } = await vite.ssrLoadModule('/portal/tiles/labels.ts')
const browser = await chromium.launch({ executablePath: installChromium() })
const page = await browser.newPage()

/** Tells of each point of a letter how far it lies inside of its strokes: 16 on the edge, 4 more for each dot inwards. */
const drawn = await page.evaluate(letters => {
  // This function runs in the page and sees nothing of the script but its argument. Each of the 40
  // by 40 dots is sampled from 6 by 6 finer ones, on a canvas of 240.
  const [cell, fine] = [40, 6]
  const side = cell * fine
  const context = Object.assign(document.createElement('canvas'), { width: side, height: side }).getContext('2d', { willReadFrequently: true })
  Object.assign(context, { font: `500 ${32 * fine}px "Noto Sans CJK SC"`, textAlign: 'center', textBaseline: 'alphabetic' })
  return [...letters].flatMap(letter => {
    context.clearRect(0, 0, side, side)
    context.fillText(letter, side / 2, side / 2 + 32 * fine * 0.38)
    const { data } = context.getImageData(0, 0, side, side)
    // Alpha decides what is ink; points beyond the canvas count as empty, so the search may run
    // over the edge.
    const isInk = (x, y) => x >= 0 && y >= 0 && x < side && y < side && data[(y * side + x) * 4 + 3] > 127
    const reach = 4 * fine
    return Array.from({ length: cell * cell }, (_, n) => {
      const [x, y] = [(n % cell + 0.5) * fine, (Math.floor(n / cell) + 0.5) * fine]
      const inside = isInk(x, y)
      // Distances stay squared until the end. The search begins at the limit of 24 fine dots,
      // which is 4 dots, and its bounds shrink with each nearer find.
      let nearest = reach * reach
      for (let dy = -reach; dy <= reach; dy++) {
        if (dy * dy >= nearest) continue
        for (let dx = 0; dx * dx + dy * dy < nearest; dx++) {
          if (isInk(x + dx, y + dy) !== inside || isInk(x - dx, y + dy) !== inside) nearest = dx * dx + dy * dy
        }
      }
      // Six fine dots inside give 16 + 4 = 20. At the limit the result is 32 or 0, so it fits a
      // byte.
      return Math.round(16 + (inside ? 1 : -1) * Math.sqrt(nearest) / fine * 4)
    })
  })
}, letters)

// 1600 bytes for each letter, in the order of the string written below, so the two files belong
// together.
writeFileSync('portal/tiles/letters.bin', deflateSync(Uint8Array.from(drawn), { level: 9 }))
writeFileSync('portal/tiles/letterShapes.ts', `// Written by scripts/pictures/letters.mjs, together with letters.bin, from Noto Sans CJK, which is under the SIL Open Font License 1.1.
export const letters = '${letters}'
`)
await browser.close()
await vite.close()
