// Draws the pictures under public/ from the tables in ./tables.
//   node scripts/pictures/make.mjs            all of them
//   node scripts/pictures/make.mjs img/hb_    those whose path contains this text
// Needs a Chromium and Debian's fonts-noto-cjk, fonts-noto-color-emoji, fonts-smiley-sans and fonts-bebas-neue; with ffmpeg on
// the PATH the PNG files become a good deal smaller.
import { execFileSync } from 'node:child_process'
import { existsSync, mkdirSync, readdirSync, renameSync, rmSync, statSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { chromium } from '@playwright/test'

const here = dirname(fileURLToPath(import.meta.url))
const root = join(here, '../../public')
/**
 * Without an argument this is the empty string, which every path includes.
 */
const wanted = process.argv[2] ?? ''

const table = {}
// All tables are read and checked before the first picture is drawn, so a path used twice stops
// the run with nothing changed.
for (const file of readdirSync(join(here, 'tables')).sort()) {
  const { default: rows } = await import(`./tables/${file}`)
  for (const [path, drawing] of Object.entries(rows)) {
    if (table[path]) throw new Error(`${path} is drawn twice, the second time in ${file}`)
    table[path] = drawing
  }
}

const ffmpeg = (...options) => execFileSync('ffmpeg', ['-v', 'error', '-y', ...options])
/**
 * Only the shrinking of PNG files is skipped without ffmpeg; drawings with frames need it in any
 * case.
 */
const hasFfmpeg = (() => {
  try { ffmpeg('-version'); return true } catch { return false }
})()
/**
 * One copy of the picture yields the palette, the other is painted with it. Without dithering flat
 * areas stay even and compress well.
 */
const palette = colours => `split[a][b];[a]palettegen=use_alpha=1:max_colors=${colours}[p];[b][p]paletteuse=use_alpha=1:dither=none`

function shrink(file, width) {
  const small = file.replace(/png$/, 'small.png')
  ffmpeg('-i', file, '-lavfi', palette(width > 200 ? 128 : 64), '-pred', 'none', '-compression_level', '100', small)
  // The reduced copy replaces the drawing only when it is really smaller.
  if (statSync(small).size < statSync(file).size) renameSync(small, file)
  else rmSync(small)
}

async function draw(page, file, { w, h, body }) {
  await page.setViewportSize({ width: Math.ceil(w), height: Math.ceil(h) })
  await page.setContent(`<style>body{margin:0}svg{display:block}</style>
    <svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="0 0 ${w} ${h}">${body}</svg>`)
  // JPEG knows no transparency, so the page keeps its white ground there; PNG leaves it out.
  const jpeg = file.endsWith('.jpg')
  await page.screenshot({ path: file, omitBackground: !jpeg, ...(jpeg ? { type: 'jpeg', quality: 82 } : { type: 'png' }) })
}

async function make(page, path, drawing) {
  const file = join(root, path)
  mkdirSync(dirname(file), { recursive: true })
  // The old file goes first, so that the check at the end cannot take it for a new one.
  rmSync(file, { force: true })
  if (drawing.frames) {
    // Frames lie beside the GIF, counted from 0 as ffmpeg's %d pattern expects: ai_user.gif has
    // ai_user.0.png and so on, removed once joined.
    const frame = i => file.replace(/gif$/, `${i}.png`)
    for (const [i, body] of drawing.frames.entries()) await draw(page, frame(i), { ...drawing, body })
    ffmpeg('-framerate', String(drawing.rate), '-i', file.replace(/gif$/, '%d.png'),
      '-lavfi', 'split[a][b];[a]palettegen[p];[b][p]paletteuse=dither=none', file)
    for (const i of drawing.frames.keys()) rmSync(frame(i))
    return
  }
  await draw(page, file, drawing)
  if (hasFfmpeg && path.endsWith('.png')) shrink(file, drawing.w)
}

const browser = await chromium.launch({
  executablePath: ['/usr/bin/chromium', '/usr/bin/google-chrome'].find(existsSync),
  args: ['--disable-background-networking'],
})
const queue = Object.entries(table).filter(([path]) => path.includes(wanted))
/**
 * Counted now, because the workers empty the queue.
 */
const total = queue.length
// Three pages share one queue. shift runs without a pause in between, so no drawing is taken
// twice.
await Promise.all([1, 2, 3].map(async () => {
  const page = await browser.newPage()
  for (let next = queue.shift(); next; next = queue.shift()) await make(page, ...next)
}))
await browser.close()

/**
 * This looks at the whole table, even when only a part was asked for.
 */
const missing = Object.keys(table).filter(path => !existsSync(join(root, path)))
if (missing.length) {
  console.error(`No file for: ${missing.join(', ')}`)
  process.exit(1)
}
console.info(`${total} pictures drawn`)
