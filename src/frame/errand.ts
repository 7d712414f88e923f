import { hasInjectionContext, inject, type InjectionKey } from 'vue'
import { isInView, stack, tabs, topPage, type StackPage } from './stackPage'

/**
 * For which page does the present code run? What an answer or a timer leads to belongs to the page that wanted it. Over another page
 * it opens nothing and says nothing; only the outcome of a write is told wherever the user is.
 */
interface Errand {
  page?: StackPage
  /** The user was on another page when it came to this. */
  away: boolean
  /** It tells how a write went. */
  ofWrite: boolean
}

export const pageKey: InjectionKey<StackPage> = Symbol('page')

let now: Errand | undefined
/** The page that hears of an event, which others may have caused. */
let hearing: StackPage | undefined

/** The page on which a component is being set up. */
const standing = () => (hasInjectionContext() ? inject(pageKey, undefined) : undefined)
const isCovered = (page?: StackPage) => page !== undefined && page !== topPage()

/** The page that a component stands on, that has asked, or that the user touches. */
export const servedPage = () => hearing ?? standing() ?? now?.page ?? topPage()

function isAway() {
  // What a page only hears of is as late as what has caused it.
  if (hearing) return Boolean(now?.away) && isCovered(hearing)
  const page = standing()
  return page ? isCovered(page) : Boolean(now?.away)
}

const nextTask = new MessageChannel()
nextTask.port1.onmessage = () => (now = undefined)

/**
 * Gives the function by which what comes later goes on for the same page. That holds for all that follows at once, until the
 * browser turns to its next task.
 */
export function errand({ page = servedPage(), ofWrite = now?.ofWrite ?? false } = {}) {
  return () => {
    now = { page, away: isCovered(page), ofWrite }
    nextTask.port2.postMessage('')
  }
}

/** A promise whose answer is for the page that waits for it. */
export const forPage = <T>(promise: Promise<T>, what?: { ofWrite: boolean }) => promise.finally(errand(what))

/** Lets a page hear of an event. */
export function hear(page: StackPage, listener: () => void) {
  const before = hearing
  hearing = page
  try {
    listener()
  } finally {
    hearing = before
  }
}

/** For what holds wherever the user is. */
export function anywhere<T>(run: () => T) {
  const before = now
  now = undefined
  try {
    return run()
  } finally {
    now = before
  }
}

/** Whether a question or a sheet may open. */
export const mayOpen = () => !isAway()
/** Whether a message may be shown. */
export const mayTell = () => !isAway() || Boolean(now?.ofWrite)

/** Runs something that is due on a page now, or once the user sees the page again. */
export function onceInFront(page: StackPage, run: () => void) {
  if (isInView(page)) return run()
  // Something else that was due may have left the page, or covered it, before.
  const off = page.events.on('show', () => {
    if (page === topPage()) {
      off()
      run()
    }
  })
}

/**
 * Takes a step through the pages now, or, for a page that is covered, once it is in front again. A page that has been closed takes none,
 * and neither does a tab. What only opens something above its page waits after a write, which has left a filled-in page behind.
 */
export function inFront(step: () => boolean, { opens = false, to = '' } = {}) {
  if (!isAway()) return step()
  const page = servedPage()
  if (page && stack.includes(page) && !tabs.includes(page) && (now?.ofWrite || !opens)) {
    onceInFront(page, step)
  } else if (import.meta.env.MODE === 'development') {
    console.info(`${to || 'A step to another page'} was left out: /${page?.route}, which asked for it, isn't in front any more.`)
  }
  return true
}

// A touch is the user's own.
for (const touch of ['click', 'input', 'keydown', 'popstate']) window.addEventListener(touch, () => (now = undefined), true)
