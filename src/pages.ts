import type { Component } from 'vue'
import { drawingCode } from './components/richText/drawing'
import { loadCode } from './platform/code'
import { isMoving } from './frame/moving'

type Load = () => Promise<{ default: Component }>

/** What the client starts with, beside the home. */
const first = new Map<string, Load>([
  ['pages/index/startad', () => import('./pages/index/startad.vue')],
  ['pages/index/startup', () => import('./pages/index/startup.vue')],
])

/** The table of all pages names so many files that the first page doesn't wait for it. */
export const loadTable = () => loadCode(() => import('./pageFiles'))

const loaded = new Map<string, Component>()

/** Makes a page known that has come with the client. */
export const keepPage = (route: string, page: Component) => void loaded.set(route, page)

/** The component of a registered route: at once when it has been opened before. */
export function loadPage(route: string): Component | Promise<Component> {
  const known = loaded.get(route)
  if (known) return known
  const load: Load = async () => {
    const file = first.get(route) ?? (await loadTable()).pageFile(route)
    if (!file) throw new Error(`${route} has no page`)
    return file()
  }
  return loadCode(load).then(({ default: page }) => {
    loaded.set(route, page)
    return page
  })
}

/** What users open most, beside what they see first. */
const often = ['find', 'find_detail', 'message', 'my', 'pub', 'search', 'search_result']
  .map(name => `pages/index/${name}`)
  .concat(
    'pagesA/index/live_detail',
    'pagesB/index/house_detail',
    'pagesB/index/house_units_detail',
    'pagesC/index/esf_detail',
    'pagesD/index/news_detail',
    'pagesD/index/video_detail',
    'pagesE/chat/chats',
    'pagesG/my/jifen_index',
    'pagesI/fdjsq/index',
  )

/** Something runs to its end, such as a wheel of prizes. */
const isTurning = () => document.getAnimations().some(({ playState, effect }) => playState === 'running' && effect?.getComputedTiming().endTime !== Infinity)

/** New styles make the phone reckon the whole page, so nothing is loaded while it moves. */
const moves = () => isMoving() || isTurning()

/** The longest pause between two loads, in ms. */
const PAUSE = 200

async function idle(isTaken = moves, pause = PAUSE) {
  do await new Promise(resolve => setTimeout(resolve, pause))
  while (isTaken())
  if ('requestIdleCallback' in window) await new Promise(resolve => requestIdleCallback(resolve))
}

/** A film has the network to itself, too. */
const movesOrPlays = () => moves() || [...document.querySelectorAll('video')].some(film => !film.paused)

/** Loads the code of these pages, and of messages, while the phone has nothing else to do, so that a tap opens them at once. */
export async function warmPages() {
  await idle()
  // A phone that has lost its network couldn't fetch what says so.
  await loadCode(() => import('./platform/vant/toast'))
  // The first article, too, has its text at once.
  await loadCode(() => import('./components/richText/richText')).then(drawingCode)
  let pause = PAUSE
  for (const route of often) {
    await idle(movesOrPlays, pause)
    const from = performance.now()
    await loadPage(route)
    // Most of the time is for whoever uses the phone, which a quick one has sooner.
    pause = Math.min(PAUSE, 3 * (performance.now() - from))
  }
  return true
}
