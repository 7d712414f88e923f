import { nextTick } from 'vue'
import { isMoving } from './moving'

/** Draws a part of something, and tells whether there is more of it. */
export type Step = () => boolean

/** The most time for new parts in a frame, and what must be left of it for another one, in ms. */
const SHARE = 8
const ENOUGH = 4
/** A busy phone draws something at least this often, in ms. */
const PATIENCE = 16

const first: Step[] = []
const soon: Step[] = []
const atRest: Step[] = []
let running = false

function drop(step: Step) {
  for (const steps of [first, soon, atRest]) if (steps.includes(step)) steps.splice(steps.indexOf(step), 1)
}

function due() {
  if (first.length) return first
  return soon.length || isMoving() ? soon : atRest
}
export const isDrawing = () => due().length > 0

/** Calls back when a frame has been drawn, with the time that is left until the next one. Two turns without a frame in between would keep a touch waiting. */
const afterFrame = (then: (left: () => number) => void) =>
  requestAnimationFrame(() =>
    'requestIdleCallback' in window ? requestIdleCallback(spare => then(() => spare.timeRemaining()), { timeout: PATIENCE }) : then(() => SHARE),
  )

async function draw(left: () => number) {
  const end = performance.now() + SHARE
  try {
    do {
      const steps = due()
      const step = steps.shift()
      if (!step) break
      if (step()) steps.unshift(step)
      await nextTick()
    } while (Math.min(left(), end - performance.now()) > ENOUGH)
  } finally {
    running = first.length + soon.length + atRest.length > 0
    if (running) afterFrame(draw)
  }
}

function start() {
  if (!running) afterFrame(draw)
  running = true
}

/**
 * Draws something step by step, in each frame as much as there is time for: first the boxes of a page, then what is in them.
 * Gives a function that ends it.
 */
export function drawInSteps(step: Step) {
  drop(step)
  soon.push(step)
  start()
  return () => drop(step)
}

/** The same for what is on the screen already: it comes before all others. */
export function drawFirst(step: Step) {
  drop(step)
  first.push(step)
  start()
  return () => drop(step)
}

/** The same for what nobody sees yet: only while nothing moves. */
export function drawAtRest(step: Step) {
  atRest.push(step)
  start()
  return () => drop(step)
}
