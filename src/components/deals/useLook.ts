export interface LookOptions<Deal> {
  /** Notes what was touched. */
  log: (deal: Deal) => void
  isClear: (deal: Deal) => boolean
  /** Whether the user is asked before. */
  costs: (deal: Deal) => boolean
  /** Shows the price. */
  open: (deal: Deal) => Promise<unknown>
}

/** Contracts and special prices are counted apart. */
const keyOf = ({ id, pricetype }: { id: number; pricetype?: number }) => `${id} ${pricetype}`

/** Hidden prices that are shown to whoever is logged in, some of them for something. Each is asked for once at a time. */
export function useLook<Deal extends { id: number; pricetype?: number }>({ log, isClear, costs, open }: LookOptions<Deal>) {
  /** The deal whose price the user is asked to pay for. */
  const asked = shallowRef<Deal>()
  const alone = oneAtATime()
  const unlock = (deal: Deal) => alone(keyOf(deal), () => open(deal), Infinity)

  return {
    asked,
    unlock,
    /** The price is there, or the portal has said why not. */
    answered: (deal: Deal) => { if (asked.value && keyOf(asked.value) === keyOf(deal)) asked.value = undefined },
    look(deal: Deal) {
      log(deal)
      if (!loggedIn('登录之后才能查看信息,是否立即登录?') || isClear(deal)) return
      if (costs(deal)) asked.value = deal
      else unlock(deal)
    },
  }
}
