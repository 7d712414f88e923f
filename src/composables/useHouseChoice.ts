import { goHouseChoose } from '@/common/navigation'
import { isEmptys } from '@/common/rules'
import { appEvents, type AppEvents } from '@/platform/events'
import { onPageShow, onPageUnload } from './pageEvents'

type Choice = AppEvents['house_list_choose']

/**
 * Lets the user choose a project, or an estate, on a page of its own: gives the function that opens it. `take` gets what
 * the choice says, so that it can be laid over a form: `house => Object.assign(form, house)`.
 */
export function useHouseChoice(take: (choice: Partial<Choice>) => void) {
  let stop = () => {}
  onPageShow(() => stop())
  onPageUnload(() => stop())

  return (open: () => void = goHouseChoose) => {
    stop()
    stop = appEvents.on('house_list_choose', choice => take(Object.fromEntries(Object.entries(choice).filter(([, value]) => !isEmptys(value, true)))))
    open()
  }
}
