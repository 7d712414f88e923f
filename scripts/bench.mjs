import { chromium } from '@playwright/test'
import { readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { gzipSync } from 'node:zlib'
import { build, preview } from 'vite'
import vue from '@vitejs/plugin-vue'
import { openFilm, swipeFilms } from '../bench/films.mjs'
import { watchAnswer } from '../bench/assistant.mjs'
import { moveMap } from '../bench/map.mjs'
import { median, timeToShow } from '../bench/measure.mjs'
import { openAndClose, openArticle, openChat, openListing, openNext, openProject, scrollArticle, scrollListing, scrollProject, scrollRows, typeInChat } from '../bench/pages.mjs'
import { takePhotos } from '../bench/photos.mjs'
import { pickEstate } from '../bench/picker.mjs'
import { busyRoom, openRoom } from '../bench/rooms.mjs'
import { installChromium } from './install.mjs'

const ROUNDS = 5
const home = '.page[data-route="pages/index/index"]'

const serve = async options => {
  const server = await preview({ preview: { port: 0, host: '127.0.0.1', strictPort: false }, logLevel: 'error', ...options })
  return { origin: server.resolvedUrls.local[0].replace(/\/$/, ''), close: () => server.close() }
}

await build({ logLevel: 'error' })
await build({ logLevel: 'error', configFile: false, root: 'bench', plugins: [vue()], build: { outDir: '../.cache/floor', emptyOutDir: true, rollupOptions: { input: fileURLToPath(new URL('../bench/floor.html', import.meta.url)) } } })
const client = await serve({})
const floor = await serve({ configFile: false, root: 'bench', build: { outDir: '../.cache/floor' } })
const browser = await chromium.launch({ executablePath: installChromium(), args: ['--disable-gpu', '--disable-background-networking', '--enable-precise-memory-info'] })

const several = async run => {
  const results = []
  for (let round = 0; round < ROUNDS; round++) results.push(await run())
  return results
}
const weigh = scripts => scripts.reduce((sum, path) => sum + gzipSync(readFileSync(`dist${path}`)).length, 0) / 1000

const startTo = part => several(() => timeToShow(browser, `${client.origin}/#/pages/index/index`, `${home} ${part}`))
const starts = await startTo('.menus')
const answered = median((await startTo('.tandu-adslide img')).map(({ ms }) => ms))
const elements = median(starts.map(start => start.elements))
const bare = median((await several(() => timeToShow(browser, `${floor.origin}/floor.html?elements=${elements}`, 'section'))).map(({ ms }) => ms))
const start = median(starts.map(({ ms }) => ms))
const next = median(await several(() => openNext(browser, client.origin)))
const house = median(await several(() => openProject(browser, client.origin)))
const houseFrames = median(await several(() => scrollProject(browser, client.origin)))
const listing = median(await several(() => openListing(browser, client.origin)))
const listingFrames = median(await several(() => scrollListing(browser, client.origin)))
const article = median(await several(() => openArticle(browser, client.origin)))
const articleFrames = median(await several(() => scrollArticle(browser, client.origin)))
const film = median(await several(() => openFilm(browser, client.origin)))
const filmFrames = median(await several(() => swipeFilms(browser, client.origin)))
const room = median(await several(() => openRoom(browser, client.origin)))
const roomFrames = median(await several(() => busyRoom(browser, client.origin)))
const chat = median(await several(() => openChat(browser, client.origin)))
const letter = await typeInChat(browser, client.origin)
const answer = median(await several(() => watchAnswer(browser, client.origin)))
const frames = await scrollRows(browser, client.origin)
const figuresOf = async (route) => {
  const runs = await several(() => moveMap(browser, client.origin, route))
  return name => median(runs.map(run => run[name]))
}
const map = await figuresOf('pagesA/index/map')
const resaleMap = await figuresOf('pagesC/index/esf_map')
const picks = await several(() => pickEstate(browser, client.origin))
const photos = median(await several(() => takePhotos(browser, client.origin)))
const memory = await openAndClose(browser, client.origin)

console.table({
  'start to the home page (ms)': { now: Math.round(start), floor: Math.round(bare), ratio: (start / bare).toFixed(2), aim: 'ratio 1.5' },
  'start to what the portal has for it (ms)': { now: Math.round(answered), floor: Math.round(bare), ratio: (answered / bare).toFixed(2) },
  'JavaScript for it (kB, compressed)': { now: Math.round(weigh(starts[0].scripts)), aim: '130' },
  'tap on a row to the next page (ms)': { now: Math.round(next), aim: '100' },
  'tap on a row to a project (ms)': { now: Math.round(house), aim: '100' },
  'a project scrolled while it arrives, frames in time (%)': { now: houseFrames.toFixed(1), aim: '99' },
  'tap on a row to a home for sale (ms)': { now: Math.round(listing), aim: '100' },
  'a home for sale scrolled while it arrives, frames in time (%)': { now: listingFrames.toFixed(1), aim: '99' },
  'tap on a row to an article (ms)': { now: Math.round(article), aim: '100' },
  'an article scrolled while its pictures arrive, frames in time (%)': { now: articleFrames.toFixed(1), aim: '99' },
  'tap on a card to a film (ms)': { now: Math.round(film), aim: '100' },
  'films swiped, frames in time (%)': { now: filmFrames.toFixed(1), aim: '99' },
  'tap on a card to a live room (ms)': { now: Math.round(room), aim: '100' },
  'a live room with 20 messages a second, frames in time (%)': { now: roomFrames.toFixed(1), aim: '99' },
  'tap on a row to a chat (ms)': { now: Math.round(chat), aim: '100' },
  'a letter typed in a chat of 1000 messages (ms)': { now: Math.round(letter), aim: 'the next frame' },
  'an answer of 3,000 characters while it is written, frames in time (%)': { now: answer.toFixed(1), aim: '99' },
  'frames in time, 1000 rows (%)': { now: frames.toFixed(1), aim: '99' },
  'map with 500 projects: reply to labels (ms)': { now: Math.round(map('labels')), aim: '100' },
  'map with 500 projects: frames in time, dragged (%)': { now: map('drag').toFixed(1), aim: '99' },
  'map with 500 projects: frames in time, zoomed (%)': { now: map('zoom').toFixed(1), aim: '99' },
  'map with 500 estates: reply to labels (ms)': { now: Math.round(resaleMap('labels')), aim: '100' },
  'map with 500 estates: frames in time, dragged (%)': { now: resaleMap('drag').toFixed(1), aim: '99' },
  'map with 500 estates: frames in time, zoomed (%)': { now: resaleMap('zoom').toFixed(1), aim: '99' },
  'picker of 3,000 estates: reply to the first ones (ms)': { now: Math.round(median(picks.map(({ shown }) => shown))), aim: '100' },
  'picker of 3,000 estates: frames in time, a finger on the letters (%)': { now: median(picks.map(({ frames }) => frames)).toFixed(1), aim: '99' },
  '20 photos taken into a form: the longest that a touch waits (ms)': { now: Math.round(photos), aim: '100' },
  'memory after 50 pages (%)': { now: memory.toFixed(1), aim: '110' },
})

await browser.close()
await client.close()
await floor.close()
process.exit(0)
