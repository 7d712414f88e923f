/** Helpers of `common` that no page calls: they need an import line. */
import { doRequest, doRequestSync } from '../api'

export const getData = doRequest
export const getDataSync = doRequestSync

/** The line at the end of a list that has no more rows. */
export function commonTipNoData(page: { showLoading: number; loadingText: string }, ms = 1500, text = '没有了...') {
  Object.assign(page, { showLoading: 1, loadingText: text })
  setTimeout(() => (page.showLoading = 0), ms)
}

/** Runs the function at once and then ignores calls until `ms` have passed. */
export function throttleFun<Args extends unknown[]>(run: (...args: Args) => void, ms: number) {
  let free = 0
  return (...args: Args) => {
    if (Date.now() < free) return
    free = Date.now() + ms
    run(...args)
  }
}

const shade = () => Math.floor(Math.random() * 256)
export const randomColor = () => `rgb(${shade()},${shade()},${shade()})`
