import type { InjectionKey } from 'vue'

/**
 * What a page opens once, and what its sections take from it however deep they lie:
 * `export const [openEstate, useEstate] = forSections(() => …)`.
 */
export function forSections<State, Given extends unknown[]>(open: (...given: Given) => State) {
  const key: InjectionKey<State> = Symbol('page')

  function opened(...given: Given) {
    const state = open(...given)
    provide(key, state)
    return state
  }

  function taken() {
    const state = inject(key)
    if (!state) throw new Error('No page around this section has opened what it takes')
    return state
  }

  return [opened, taken] as const
}
