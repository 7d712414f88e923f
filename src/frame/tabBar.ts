import { reactive } from 'vue'

/** What the tab bar shows beside its tabs; an index is a tab's place, the middle button has none. */
export const tabBar = reactive({
  shown: true,
  badges: {} as Record<number, string>,
  dots: {} as Record<number, boolean>,
  onMidButton: () => {},
})

export const setTabBadge = (index: number, text: string) => void (tabBar.badges[index] = text)
export const removeTabBadge = (index: number) => void delete tabBar.badges[index]
export const showTabDot = (index: number) => void (tabBar.dots[index] = true)
export const hideTabDot = (index: number) => void delete tabBar.dots[index]
export const hideTabBar = () => void (tabBar.shown = false)
export const showTabBar = () => void (tabBar.shown = true)
export const onMidButton = (handler: () => void) => void (tabBar.onMidButton = handler)
