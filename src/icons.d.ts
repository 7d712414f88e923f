import type house from '~icons/ph/house'

declare module 'vue' {
  /** Also the icons that no build has come across yet. It refuses those that don't exist. */
  interface GlobalComponents {
    [icon: `i-ph-${string}`]: typeof house
  }
}
