import { chromium } from '@playwright/test'
import { readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { gzipSync } from 'node:zlib'
import { build, preview } from 'vite'
import vue from '@vitejs/plugin-vue'
import { watchAnswer } from '../bench/assistant.mjs'
import { openChat, typeInChat } from '../bench/chats.mjs'
import { tickAll, tickOne } from '../bench/desk.mjs'
import { openFilm, swipeFilms } from '../bench/films.mjs'
import { scrollHome } from '../bench/home.mjs'
import { moveMap } from '../bench/map.mjs'
import { median, timeToShow } from '../bench/measure.mjs'
import { openAndClose, openArticle, openListing, openNext, openPlan, openProject, scrollArticle, scrollCampaign, scrollListing, scrollProject, scrollRows } from '../bench/pages.mjs'
import { takePhotos } from '../bench/photos.mjs'
import { pickEstate } from '../bench/picker.mjs'
import { busyRoom, openRoom } from '../bench/rooms.mjs'
import { installChromium } from './install.mjs'

// `npm run bench` takes all figures, `npm run bench -- map project` those whose names have one of the words.
const words = process.argv.slice(2)
const ROUNDS = 5
const home = '.page[data-route="pages/index/index"]'

/** The portal draws its pictures, which costs the page far more than the photos that a phone gets. */
const photo = readFileSync('public/static/bang/hp.jpg')
const photos = {
  name: 'photos',
  enforce: 'pre',
  configurePreviewServer: ({ middlewares }) => void middlewares.use('/picture', (_, response) => response.setHeader('content-type', 'image/jpeg').setHeader('cache-control', 'max-age=86400').end(photo)),
}

/** Phones draw what scrolls by itself; computers with coarse screens don't, for the sake of their letters. */
const phone = ['--force-device-scale-factor=2', '--enable-prefer-compositing-to-lcd-text']

const serve = async options => {
  const server = await preview({ preview: { port: 0, host: '127.0.0.1', strictPort: false }, logLevel: 'error', ...options })
  return server.resolvedUrls.local[0].replace(/\/$/, '')
}

await build({ logLevel: 'error' })
await build({ logLevel: 'error', configFile: false, root: 'bench', plugins: [vue()], build: { outDir: '../.cache/floor', emptyOutDir: true, rollupOptions: { input: fileURLToPath(new URL('../bench/floor.html', import.meta.url)) } } })
const client = await serve({ plugins: [photos] })
const floor = await serve({ configFile: false, root: 'bench', build: { outDir: '../.cache/floor' } })
const browser = await chromium.launch({ executablePath: installChromium(), args: ['--disable-gpu', '--disable-background-networking', '--enable-precise-memory-info', ...phone] })

async function several(run) {
  const results = []
  for (let round = 0; round < ROUNDS; round++) results.push(await run())
  return results
}
const weigh = scripts => scripts.reduce((sum, path) => sum + gzipSync(readFileSync(`dist${path}`)).length, 0) / 1000
const startTo = part => several(() => timeToShow(browser, `${client}/#/pages/index/index`, `${home} ${part}`))

/** Prints a figure as soon as it is there. */
const say = (name, now, aim) => console.log(`${name}: ${typeof now === 'number' ? Number(now.toFixed(1)) : now}${aim ? `  (aim ${aim})` : ''}`)

/** The median of several runs in a fresh page each. */
const figure = (name, aim, run, runs = several) => [name, async () => say(name, median([await runs(() => run(browser, client))].flat()), aim)]
const once = run => run()

const scrolled = (name, run) => [name, async () => {
  const runs = await several(() => run(browser, client))
  say(`${name}: frames in time (%)`, median(runs.map(({ frames }) => frames)), '99')
  say(`${name}: the longest that a touch waits (ms)`, median(runs.map(({ wait }) => wait)), '100')
}]

async function start() {
  const starts = await startTo('.menus')
  const answered = median((await startTo('.tandu-adslide img')).map(({ ms }) => ms))
  const elements = median(starts.map(({ elements }) => elements))
  const bare = median((await several(() => timeToShow(browser, `${floor}/floor.html?elements=${elements}`, 'section'))).map(({ ms }) => ms))
  const shown = median(starts.map(({ ms }) => ms))
  say('start to the home page (ms)', shown)
  say('the same of a bare page (ms)', bare)
  say('start to the home page, times a bare page', (shown / bare).toFixed(2), '1.5')
  say('start to what the portal has for it, times a bare page', (answered / bare).toFixed(2))
  say('JavaScript for it (kB, compressed)', weigh(starts[0].scripts), '130')
}

const map = (name, route) => [name, async () => {
  const runs = await several(() => moveMap(browser, client, route))
  const of = part => median(runs.map(run => run[part]))
  say(`${name}: reply to labels (ms)`, of('labels'), '100')
  say(`${name}: frames in time, dragged (%)`, of('drag'), '99')
  say(`${name}: frames in time, zoomed (%)`, of('zoom'), '99')
}]

async function picker() {
  const picks = await several(() => pickEstate(browser, client))
  say('picker of 3,000 estates: reply to the first ones (ms)', median(picks.map(({ shown }) => shown)), '100')
  say('picker of 3,000 estates: frames in time, a finger on the letters (%)', median(picks.map(({ frames }) => frames)), '99')
}

const figures = [
  ['start to the home page', start],
  figure('tap on a row to the next page (ms)', '100', openNext),
  figure('tap on a row to a project (ms)', '100', openProject),
  figure('tap on a row to a home for sale (ms)', '100', openListing),
  figure('tap on a row to an article (ms)', '100', openArticle),
  figure('tap on a card to a film (ms)', '100', openFilm),
  figure('tap on a card to a live room (ms)', '100', openRoom),
  figure('tap on a row to a chat (ms)', '100', openChat),
  figure('tap on a card to a floor plan (ms)', '100', openPlan),
  scrolled('the home scrolled while it arrives', scrollHome),
  scrolled('a project scrolled while it arrives', scrollProject),
  scrolled('a home for sale scrolled while it arrives', scrollListing),
  scrolled('a campaign\'s home scrolled while it arrives', scrollCampaign),
  scrolled('an article scrolled while its pictures arrive', scrollArticle),
  scrolled('films swiped', swipeFilms),
  figure('a live room with 20 messages a second, frames in time (%)', '99', busyRoom),
  figure('a letter typed in a chat of 1000 messages (ms)', 'the next frame', typeInChat, once),
  figure('an assistant\'s answer of 3,000 characters while it is written, frames in time (%)', '99', watchAnswer),
  scrolled('1000 rows scrolled', scrollRows),
  map('map with 500 projects', 'pagesA/index/map'),
  map('map with 500 estates', 'pagesC/index/esf_map'),
  ['picker of 3,000 estates', picker],
  figure('a tick on a desk with 300 homes (ms)', '100', tickOne),
  figure('all ticked on a desk with 300 homes (ms)', '100', tickAll),
  figure('20 photos taken into a form: the longest that a touch waits (ms)', '100', takePhotos),
  figure('memory after 50 pages (%)', '110', openAndClose, once),
]

const chosen = figures.filter(([name]) => !words.length || words.some(word => name.includes(word)))
for (const [name, run] of chosen) await run().catch(error => console.log(`${name}: ${String(error).split('\n')[0]}`))

await browser.close()
process.exit(0)
