import type { Env } from '../server/answer'
import type { Html } from '../server/html'

type Fields = Record<string, string>

/** A panel of the trial page: what it shows, and what its button does. */
export interface Panel {
  title: string
  show: (env: Env) => Html
  /** Done by the portal; returns the text shown afterwards. */
  act?: (fields: Fields) => string
  /** Told to the clients that are open in the same browser. `message` runs there, so it can use its fields only. */
  tell?: { channel: 'push' | 'link' | 'messagepopup'; message: (fields: Fields) => unknown }
}
