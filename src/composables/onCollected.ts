import type { CollectType } from '@/common/collect'
import { appEvents } from '@/frame/events'

/** What is collected, or given up, on one page stands on others as well: `mark` tells them so. */
export function onCollected(type: CollectType, id: () => number | string, mark: (collected: boolean) => void) {
  onUnmounted(appEvents.on('collect_update', told => {
    if (told.type === type && String(told.id) === String(id())) mark(told.collected)
  }))
}
