import { festival919 } from '@/pagesI/components/campaign/campaigns'
import { campaignChip } from '@/pagesI/components/campaign/records'

/** The kinds of homes at a special price; `ask` asks for those of the kind that has been chosen. */
export function useTypes(ask: () => void) {
  const type = ref<unknown>(0)
  const { reply: types, state } = useReply(festival919.script, { ac: 'special_type' }, [campaignChip])
  function choose(chosen: unknown) {
    type.value = chosen
    ask()
  }
  return { type, types, state, choose }
}
