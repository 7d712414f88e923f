import type { Html } from '../server/html'

/** A panel of the trial page: what it shows, and what its form does; `act` returns the text shown afterwards. */
export interface Panel {
  title: string
  show: () => Html
  act?: (fields: Record<string, string>) => string
}
