/**
 * Types for the flags of a route and the window options of a page. A flag typed `true` is either
 * set or left out and can't be written as `false`.
 */
export interface RouteMeta {
  isTabBar?: true
  isQuit?: true
  isNativeRendered?: true
}

export interface PullToRefresh {
  support: true
  style: 'circle'
  /** Distance of the indicator from the top of the window. */
  offset: string
  contentdown: string
}

export type TitleButton = 'home' | 'share'

export interface WindowOptions {
  navigationBarTitleText?: string
  navigationStyle?: 'default' | 'custom'
  titleNView?: false | { buttons?: { type: TitleButton }[]; type?: 'transparent' }
  enablePullDownRefresh?: true
  pullToRefresh?: PullToRefresh
  bounce?: 'none'
  softinputMode?: 'adjustResize'
  softinputNavBar?: 'none'
  disableScroll?: false
}
