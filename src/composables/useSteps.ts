import { usePageTimers } from './usePageTimers'

/** A frame's time, in ms. */
const FRAME = 1000 / 60

/** Gives a function that does things one after the other, at most one a frame, so that no frame has to wait for all of them. */
export function useSteps() {
  const { after } = usePageTimers()
  const steps: (() => void)[] = []
  let running = false

  function next() {
    const step = steps.shift()
    running = Boolean(step)
    if (!step) return
    after(FRAME, next)
    step()
  }

  return (...more: (() => void)[]) => {
    steps.push(...more)
    if (!running) after(FRAME, next)
    running = true
  }
}
