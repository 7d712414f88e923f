import { toggleCollect, type CollectType } from '@/common/collect'

type Mark = Ref<boolean> | Ref<{ haveCollect: boolean }>

/**
 * Keeps the mark of something that can be collected, be it collected or given up here or on another page. Gives what a touch of
 * the mark does.
 */
export function useCollect(type: CollectType, id: () => number | string, mark: Mark, earn?: Parameters<typeof toggleCollect>[3]) {
  onCollected(type, id, collected => {
    if (typeof mark.value === 'boolean') mark.value = collected
    else mark.value.haveCollect = collected
  })
  return () => toggleCollect(typeof mark.value === 'boolean' ? mark.value : mark.value.haveCollect, type, id(), earn)
}
