import { getCurrentInstance, type ComponentInternalInstance } from 'vue'
import { forPage } from '@/platform/errand'

type Arrival = () => Promise<unknown>

const arrivals = new WeakMap<ComponentInternalInstance, Arrival[]>()

/**
 * Notes what takes a while to be on its form, such as photos that are made smaller: `useSubmit` of the same component waits for it.
 * So what it checks and sends is what the user has chosen.
 */
export function noteArrival(arrival: Arrival) {
  const form = getCurrentInstance()
  if (form) arrivals.set(form, [...(arrivals.get(form) ?? []), arrival])
}

/** Gives the function that waits for all that was noted, if anything was. */
export function useArrivals() {
  const form = getCurrentInstance()
  return () => {
    const noted = form && arrivals.get(form)
    return noted && forPage(Promise.all(noted.map(arrival => arrival())))
  }
}
