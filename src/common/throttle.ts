/** Runs the function at once and then ignores calls until `ms` have passed. */
export function throttleFun<Args extends unknown[]>(run: (...args: Args) => void, ms: number) {
  let free = 0
  return (...args: Args) => {
    if (Date.now() < free) return
    free = Date.now() + ms
    run(...args)
  }
}
