import { usePageTimers } from './usePageTimers'

/** Gives a function that does things one after the other, one a frame, so that none of the frames has to wait for all of them. */
export function useSteps() {
  const { every } = usePageTimers()
  const steps: (() => void)[] = []
  let rest: (() => void) | undefined

  function next() {
    steps.shift()?.()
    if (steps.length) return
    rest?.()
    rest = undefined
  }

  return (...more: (() => void)[]) => {
    steps.push(...more)
    rest ??= every(1000 / 60, 'unload', next)
  }
}
