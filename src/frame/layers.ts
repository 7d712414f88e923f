import { topPage, type StackPage } from './stackPage'

export interface Layer {
  /** The page over which it lies; without one it lies over all of them. */
  page?: StackPage
}

/** Of several layers, in the order in which they have opened, the one that the user has in front. */
export const frontOf = <L extends Layer>(layers: L[]) => layers.findLast(({ page }) => !page) ?? layers.findLast(({ page }) => page === topPage())

/** What the back key closes. */
const open = new Set<Layer & { close?: () => void }>()

/** From now on something lies over a page, or over all of them: the user's back key closes what is in front. Without `close` the key is for the page. */
export function holdBack(close?: () => void, page?: StackPage) {
  const layer = { close, page }
  open.add(layer)
  return () => void open.delete(layer)
}

/** Closes what is in front, if anything lies there. */
export function closeFront() {
  const close = frontOf([...open])?.close
  close?.()
  return close !== undefined
}

/** Closes what lies over all pages: it would hide the one that opens now. */
export const clearView = () => [...open].forEach(({ page, close }) => page || close?.())
