import { topPage } from '@/frame/stack'
import { onPageShow, usePageOfStack } from './pageEvents'
import { usePageTimers } from './usePageTimers'

/** Like `onPageShow`, for what the page is drawn without: the first time it waits until the page is on the screen. */
export function onPageSeen(listener: () => void) {
  const page = usePageOfStack()
  const { onceDrawn } = usePageTimers()
  let state: 'new' | 'drawing' | 'seen' = 'new'

  onPageShow(() => {
    if (state === 'seen') listener()
    if (state !== 'new') return
    state = 'drawing'
    onceDrawn(() => {
      state = 'seen'
      if (page === topPage()) listener()
    })
  })
}
