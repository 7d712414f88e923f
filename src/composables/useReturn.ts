import { locationBacks, locationBackUrl } from '@/common/navigation'
import { useLeave } from './useLeave'
import { useNews } from './useNews'

/**
 * After a save: gives the function that goes back in `ms`, to the page of this route if one is named. Others learn of the change
 * by `tell` just before, or as soon as the user has left, be it during the save.
 */
export function useReturn(tell: () => void, route?: string) {
  const leave = useLeave(() => (route ? locationBackUrl(route) : locationBacks()))
  const news = useNews(tell)
  return (ms: number) => news(ms, leave)
}
