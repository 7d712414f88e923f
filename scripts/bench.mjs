/*
 * Measures how quickly the built client reacts in Chromium. It builds the client and a bare page
 * to compare it with, serves both on this machine and hands a list of figures to `takeAll`,
 * together with `launch` for starting browsers. A figure has a `run` that returns an object of
 * values, and `parts` with a name and an aim under the same keys. Builds have to precede the
 * servers, and the servers the runs, which use their addresses.
 */
import { chromium } from '@playwright/test'
import { readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { gzipSync } from 'node:zlib'
import { build, preview } from 'vite'
import vue from '@vitejs/plugin-vue'
import { watchAnswer } from '../bench/assistant.mjs'
import { expandMonths, openCalculator } from '../bench/calculator.mjs'
import { openChat, typeInChat } from '../bench/chats.mjs'
import { scrollPool } from '../bench/customers.mjs'
import { tickAll, tickOne } from '../bench/desk.mjs'
import { openFilm, swipeFilms } from '../bench/films.mjs'
import { scrollHome } from '../bench/home.mjs'
import { scrollLibrary } from '../bench/library.mjs'
import { likeFilms } from '../bench/likes.mjs'
import { moveMap } from '../bench/map.mjs'
import { timeToShow } from '../bench/measure.mjs'
import {
  openAndClose,
  openArticle,
  openListing,
  openNext,
  openPlan,
  openProject,
  scrollArticle,
  scrollCampaign,
  scrollDouble11,
  scrollHomes,
  scrollListing,
  scrollProject,
  scrollRows,
} from '../bench/pages.mjs'
import { takePhotos } from '../bench/photos.mjs'
import { pickEstate } from '../bench/picker.mjs'
import { openPoints, spinWheel } from '../bench/points.mjs'
import { busyRoom, openRoom } from '../bench/rooms.mjs'
import { atLeast, atMost, takeAll, told } from '../bench/rounds.mjs'
import { typeInShop } from '../bench/shops.mjs'
import { signContract } from '../bench/signature.mjs'
import { installChromium } from './install.mjs'
import { clientFolder } from './ownPortal.mjs'

// `npm run bench` takes all figures, `npm run bench -- map project` those whose names have one of the words, in five rounds: a
// single one doesn't show small changes.
const words = process.argv.slice(2)
/**
 * Put before the selectors of the start, so that only an element within the home page ends the
 * wait.
 */
const home = '.page[data-route="pages/index/index"]'

/** The portal draws its pictures, which costs the page far more than the photos that a phone gets. */
const photo = readFileSync('public/static/bang/hp.jpg')
/**
 * With "pre" this comes ahead of the plugins of the client's config file, so its handler for
 * `/picture` is asked before any that they add.
 */
const photos = {
  name: 'photos',
  enforce: 'pre',
  // `use` returns the middleware app, which is itself a function, and Vite calls a function
  // returned from this hook later on. `void` prevents that.
  configurePreviewServer: ({ middlewares }) =>
    void middlewares.use('/picture', (_, response) => response.setHeader('content-type', 'image/jpeg').setHeader('cache-control', 'max-age=86400').end(photo)),
}

/** Phones draw what scrolls by itself; computers with coarse screens don't, for the sake of their letters. */
const phone = ['--force-device-scale-factor=2', '--enable-prefer-compositing-to-lcd-text']

const serve = async options => {
  const server = await preview({ preview: { port: 0, host: '127.0.0.1', strictPort: false }, logLevel: 'error', ...options })
  return server.resolvedUrls.local[0].replace(/\/$/, '')
}

await build({ logLevel: 'error', build: { manifest: true } })
// The bare page is built without the client's config file, with the Vue plugin alone, so it
// carries none of the client's build settings. `outDir` counts from `root`, which puts it in the
// checkout's `.cache`; as that is outside `root`, Vite empties it only when told to.
await build({
  logLevel: 'error',
  configFile: false,
  root: 'bench',
  plugins: [vue()],
  build: { outDir: '../.cache/floor', emptyOutDir: true, rollupOptions: { input: fileURLToPath(new URL('../bench/floor.html', import.meta.url)) } },
})
const client = await serve({ plugins: [photos] })
/**
 * `root` and `outDir` have to match those of the build above, or the server would look in another
 * folder.
 */
const floor = await serve({ configFile: false, root: 'bench', build: { outDir: '../.cache/floor' } })
/**
 * Undefined when Playwright had to download its own Chromium. `launch` then passes no path, and
 * Playwright finds that browser by itself.
 */
const chromiumPath = installChromium()
/**
 * Without `--enable-precise-memory-info` Chromium gives pages only coarse memory figures, too
 * rough for comparing memory before and after.
 */
const launch = () =>
  chromium.launch({ executablePath: chromiumPath, args: ['--disable-gpu', '--disable-background-networking', '--enable-precise-memory-info', ...phone] })

/**
 * Each file is compressed by itself and the lengths are added; a kB is 1000 bytes here, so 130,000
 * bytes give 130. The paths are appended to the folder as they are, so they need their leading
 * slash.
 */
const weigh = scripts => [...scripts].reduce((sum, path) => sum + gzipSync(readFileSync(`${clientFolder}${path}`)).length, 0) / 1000
const startTo = (browser, part) => timeToShow(browser, `${client}/#/pages/index/index`, `${home} ${part}`)

/** One value of a run. Those that only say more after a while are taken `once`. */
const figure = (name, aim, run, { once } = {}) => ({ once, run: async browser => ({ value: await run(browser, client) }), parts: { value: [name, aim] } })
/**
 * For runs that yield more than one value at once: `run` has to return an object with the keys of
 * `parts`.
 */
const several = (run, parts) => ({ run: browser => run(browser, client), parts })

/**
 * Judged in two ways, since frames can keep coming while the page's script still holds up a touch.
 * The given run has to return both `frames` and `wait`.
 */
const scrolled = (name, run) => several(run, {
  frames: [`${name}: frames in time (%)`, atLeast(99)],
  wait: [`${name}: the longest that a touch waits (ms)`, atMost(100)],
})

const start = {
  // The first start has to come first: it counts the elements that the bare page is then asked to
  // show. Dividing by the bare page's time takes out much of the machine's own speed: 600 ms
  // against 400 ms gives 1.5, the limit set below.
  async run(browser) {
    const { ms: shown, elements, scripts } = await startTo(browser, '.menus')
    // A second start, which waits for a picture in the slides instead of the menus, and so for
    // content that comes from the portal.
    const { ms: answered } = await startTo(browser, '.tandu-adslide img')
    const { ms: bare } = await timeToShow(browser, `${floor}/floor.html?elements=${elements}`, 'section')
    return { shown, bare, times: shown / bare, answered: answered / bare, weight: weigh(scripts) }
  },
  parts: {
    shown: ['start to the home page (ms)', told()],
    bare: ['the same of a bare page (ms)', told()],
    times: ['start to the home page, times a bare page', atMost(1.5)],
    answered: ['start to what the portal has for it, times a bare page', told()],
    weight: ['JavaScript for it (kB, compressed)', atMost(130, 130)],
  },
}

/**
 * Both maps go through the same moves and aims, and only the route differs. `moveMap` has to
 * return `labels`, `drag` and `zoom`.
 */
const map = (name, route) => several((browser, origin) => moveMap(browser, origin, route), {
  labels: [`${name}: reply to labels (ms)`, atMost(100)],
  drag: [`${name}: frames in time, dragged (%)`, atLeast(99)],
  zoom: [`${name}: frames in time, zoomed (%)`, atLeast(99)],
})

/**
 * The names also serve as what the words of the command line are looked for in, so renaming a
 * figure changes which words find it.
 */
const figures = [
  start,
  // What takes longest comes early, or one browser would wait for the other at the end.
  figure('memory after 50 pages (%)', atMost(110), openAndClose, { once: true }),
  figure('tap on a row to the next page (ms)', atMost(100), openNext),
  figure('tap on a row to a project (ms)', atMost(100), openProject),
  figure('tap on a row to a home for sale (ms)', atMost(100), openListing),
  figure('tap on a row to an article (ms)', atMost(100), openArticle),
  figure('tap on a card to a film (ms)', atMost(100), openFilm),
  figure('tap on a card to a live room (ms)', atMost(100), openRoom),
  figure('tap on a row to a chat (ms)', atMost(100), openChat),
  figure('tap on a card to a floor plan (ms)', atMost(100), openPlan),
  figure('tap on a menu to the mortgage calculator (ms)', atMost(100), openCalculator),
  figure('tap on the member card to the points centre (ms)', atMost(100), openPoints),
  scrolled('the home scrolled while it arrives', scrollHome),
  scrolled('a project scrolled while it arrives', scrollProject),
  scrolled('a home for sale scrolled while it arrives', scrollListing),
  scrolled('a campaign\'s home scrolled while it arrives', scrollCampaign),
  scrolled('a festival scrolled while its mystery box turns', scrollDouble11),
  scrolled('films of a contest scrolled while they are liked', likeFilms),
  scrolled('an article scrolled while its pictures arrive', scrollArticle),
  scrolled('films swiped', swipeFilms),
  figure('a live room with 20 messages a second, frames in time (%)', atLeast(99), busyRoom),
  figure('a letter typed in a chat of 1000 messages (ms)', told('the next frame'), typeInChat, { once: true }),
  figure('a letter typed in the form of a shop (ms)', told('the next frame'), typeInShop, { once: true }),
  figure('an assistant\'s answer of 3,000 characters while it is written, frames in time (%)', atLeast(99), watchAnswer),
  figure('a contract signed by hand, frames in time (%)', atLeast(99), signContract),
  figure('a spin of the prize wheel, frames in time (%)', atLeast(99), spinWheel),
  scrolled('1000 rows scrolled', scrollRows),
  scrolled('200 exclusive homes scrolled of which some are seen', scrollLibrary),
  scrolled('300 homes scrolled that are reported as seen', scrollHomes),
  scrolled('50 customers scrolled whose time runs out', scrollPool),
  map('map with 500 projects', 'pagesA/index/map'),
  map('map with 500 estates', 'pagesC/index/esf_map'),
  several(pickEstate, {
    shown: ['picker of 3,000 estates: reply to the first ones (ms)', atMost(100)],
    frames: ['picker of 3,000 estates: frames in time, a finger on the letters (%)', atLeast(99)],
  }),
  several(expandMonths, {
    shown: ['360 months of a mortgage: a tap to the first ones (ms)', atMost(100)],
    frames: ['360 months of a mortgage: frames in time, scrolled (%)', atLeast(99)],
  }),
  figure('a tick on a desk with 300 homes (ms)', atMost(100), tickOne),
  figure('all ticked on a desk with 300 homes (ms)', atMost(100), tickAll),
  figure('20 photos taken into a form: the longest that a touch waits (ms)', atMost(100), takePhotos),
]

/**
 * One matching part is enough to take the whole figure: "zoomed" also brings the labels and the
 * dragging of both maps. Upper and lower case have to match.
 */
const isNamed = ({ parts }) => Object.values(parts).some(([name]) => words.some(word => name.includes(word)))
if (words.length) await takeAll(figures.filter(isNamed), launch, 5)
else await takeAll(figures, launch)
// The two preview servers still listen and would keep the process alive, so it has to be ended
// here.
process.exit(0)
