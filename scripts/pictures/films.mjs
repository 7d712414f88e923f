// Draws the short upright films under public/static/film: walks through the homes of the trial city, and through a shop.
//   node scripts/pictures/films.mjs      all of them
//   node scripts/pictures/films.mjs 3    the third
// Needs a Chromium and ffmpeg. Each is made as WebM and, for phones that play none, as MP4.
import { execFileSync } from 'node:child_process'
import { existsSync, mkdirSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { chromium } from '@playwright/test'
import { createServer } from 'vite'

/** What is passed on the way: a kind of picture, its record, and the room. */
const walks = [
  [['facade', 11], ['sample', 21, '客厅'], ['sample', 22, '餐厅'], ['sample', 23, '厨房'], ['sample', 24, '阳台']],
  [['room', 31, '客厅'], ['room', 32, '卧室'], ['room', 33, '书房'], ['room', 34, '卫生间']],
  [['aerial', 41], ['facade', 42], ['sample', 43, '客厅'], ['sample', 44, '卧室'], ['aerial', 45]],
  [['room', 51, '餐厅'], ['room', 52, '厨房'], ['room', 53, '儿童房'], ['room', 54, '卧室'], ['room', 55, '阳台']],
  [['facade', 61], ['facade', 62], ['sample', 63, '书房'], ['sample', 64, '儿童房']],
  [['estate', 71], ['room', 72, '客厅'], ['room', 73, '厨房'], ['room', 74, '卧室'], ['room', 75, '阳台']],
  [['shop', 81, '旺铺'], ['premises', '81-1', '货架'], ['premises', '81-2', '柜台'], ['shop', '81-3', '旺铺']],
]
/**
 * Seconds and frames go together: a picture stays 3.4 s, which is 85 frames at 25 a second, and
 * its last 0.6 s overlap with the next one.
 */
const [WIDTH, HEIGHT, RATE, STAY, TURN] = [540, 960, 25, 3.4, 0.6]

const target = fileURLToPath(new URL('../../public/static/film', import.meta.url))
const scratch = mkdtempSync(join(tmpdir(), 'films-'))
mkdirSync(target, { recursive: true })

/**
 * Vite is wanted only to load the TypeScript of the portal; in middleware mode it opens no port of
 * its own.
 */
const server = await createServer({ server: { middlewareMode: true }, appType: 'custom', logLevel: 'error' })
const { picture } = await server.ssrLoadModule('/portal/pictures/index.ts')
/**
 * With neither path present, find gives undefined and Playwright starts the browser that it
 * manages itself.
 */
const browser = await chromium.launch({ executablePath: ['/usr/bin/chromium', '/usr/bin/google-chrome'].find(existsSync) })
/**
 * Threefold pixels, 1620 by 2880, so that a view zoomed in by 1.18 still has more dots than the
 * film needs and moves in fine steps.
 */
const page = await browser.newPage({ viewport: { width: WIDTH, height: HEIGHT }, deviceScaleFactor: 3 })

/**
 * All pictures go through the one page, so calls must be awaited one after the other.
 */
async function draw([kind, id, text], file) {
  await page.setContent(`<style>body{margin:0}svg{display:block}</style>${picture(kind, id, { w: WIDTH, h: HEIGHT, text })}`)
  await page.screenshot({ path: file })
  return file
}

/** Steps towards what is seen, or along it. */
const steps = [
  { z: '1+0.16*on/N', x: '(iw-iw/zoom)/2', y: '(ih-ih/zoom)*0.6' },
  { z: '1.16', x: '(iw-iw/zoom)*on/N', y: '(ih-ih/zoom)/2' },
  { z: '1.18-0.16*on/N', x: '(iw-iw/zoom)/2', y: '(ih-ih/zoom)/2' },
  { z: '1.16', x: '(iw-iw/zoom)*(1-on/N)', y: '(ih-ih/zoom)/2' },
]
const turns = ['smoothleft', 'fade', 'smoothright', 'fade']

/**
 * The number names the two files and also shifts the choice of movement, transition and pitch, so
 * that neighbouring films differ. A walk needs at least two places, as the last joint is what gets
 * mapped into the film.
 */
async function film(walk, number) {
  const files = []
  for (const [index, place] of walk.entries()) files.push(await draw(place, join(scratch, `${number}-${index}.png`)))
  const frames = Math.round(STAY * RATE)
  const views = files.map((_, index) => {
    const { z, x, y } = steps[(index + number) % steps.length]
    // Only the capital N is replaced: 'on/N' becomes 'on/85', while ffmpeg's own 'on', the number
    // of the output frame, stays.
    const path = expression => expression.replaceAll('N', frames)
    // zoompan makes 85 frames out of the single input frame; the common pixel format lets xfade
    // join the results.
    return `[${index}]zoompan=z='${path(z)}':x='${path(x)}':y='${path(y)}':d=${frames}:s=${WIDTH}x${HEIGHT}:fps=${RATE},format=yuv420p[v${index}]`
  })
  // Each joint takes the result of the one before: v0 and v1 give j1, j1 and v2 give j2. A turn
  // starts 0.6 s before the end of what is joined so far, hence at 2.80, 5.60, 8.40.
  const joints = files.slice(1).map((_, index) =>
    `[${index ? `j${index}` : 'v0'}][v${index + 1}]xfade=transition=${turns[(index + number) % turns.length]}:duration=${TURN}:offset=${((index + 1) * (STAY - TURN)).toFixed(2)}[j${index + 1}]`)
  // Four pictures give 4 * 2.8 + 0.6 = 11.8 seconds.
  const seconds = files.length * (STAY - TURN) + TURN
  const notes = [262, 330, 392, 523].map(pitch => pitch * 2 ** ((number % 5) / 12))
  // Each note fades and is struck anew every 1.4 s, the four of them 0.35 s apart. The comma is
  // escaped for ffmpeg's parser.
  const melody = notes.map((pitch, index) => `exp(-2.2*mod(t+${index * 0.35}\\,1.4))*sin(2*PI*${pitch.toFixed(1)}*t)`).join('+')
  // The sound is the input after the pictures, so its index equals their count.
  const ffmpeg = (file, ...codecs) => execFileSync('ffmpeg', [
    '-v', 'error', '-y', ...files.flatMap(name => ['-i', name]), '-f', 'lavfi', '-i', `aevalsrc='0.07*(${melody})':s=48000:d=${seconds}`,
    '-filter_complex', [...views, ...joints].join(';'), '-map', `[j${files.length - 1}]`, '-map', `${files.length}:a`,
    '-af', `afade=t=in:d=0.5,afade=t=out:st=${seconds - 1}:d=1`, ...codecs, '-pix_fmt', 'yuv420p', '-map_metadata', '-1', join(target, file),
  ])
  ffmpeg(`${number}.webm`, '-c:v', 'libvpx-vp9', '-crf', '40', '-b:v', '0', '-row-mt', '1', '-cpu-used', '3', '-g', '100', '-c:a', 'libopus', '-b:a', '24k')
  ffmpeg(`${number}.mp4`, '-c:v', 'libx264', '-crf', '29', '-preset', 'slow', '-g', '100', '-c:a', 'aac', '-b:a', '32k', '-ac', '1', '-movflags', '+faststart')
}

/**
 * No argument gives NaN, which counts as "all of them"; a number beyond the list draws nothing.
 */
const wanted = Number(process.argv[2])
for (const [index, walk] of walks.entries()) {
  if (!wanted || wanted === index + 1) await film(walk, index + 1)
}
rmSync(scratch, { recursive: true })
await browser.close()
await server.close()
