import { goHouseChoose } from '@/common/navigation'
import { saidIn } from '@/common/rules'
import type { AppEvents } from '@/frame/events'
import { useHandedBack } from './useHandedBack'

/**
 * Lets the user choose a project, or an estate, on a page of its own: gives the function that opens it. `take` gets what
 * the choice says, so that it can be laid over a form: `house => Object.assign(form, house)`.
 */
export function useHouseChoice(take: (choice: Partial<AppEvents['house_list_choose']>) => void) {
  const choose = useHandedBack('house_list_choose', choice => take(saidIn(choice)))
  return (open: () => void = goHouseChoose) => choose(open)
}
