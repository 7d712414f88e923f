import { hasInjectionContext, inject } from 'vue'
import { hear, pageKey } from './errand'

export interface Emitter<Events> {
  on: <K extends keyof Events>(event: K, listener: (value: Events[K]) => void) => () => void
  /** The listeners of an event, the oldest first. */
  listeners: <K extends keyof Events>(event: K) => ((value: Events[K]) => void)[]
  emit: <K extends keyof Events>(event: K, ...value: Events[K] extends void ? [] : [Events[K]]) => void
}

/** Named events. `on` returns the function that removes just this listener. One that a page has set up runs for that page. */
export function emitter<Events>(): Emitter<Events> {
  const listeners: { [K in keyof Events]?: Set<(value: Events[K]) => void> } = {}
  return {
    on(event, listener) {
      const all = (listeners[event] ??= new Set())
      const page = hasInjectionContext() ? inject(pageKey, undefined) : undefined
      const own: typeof listener = value => (page ? hear(page, () => listener(value)) : listener(value))
      all.add(own)
      return () => all.delete(own)
    },
    listeners: event => [...(listeners[event] ?? [])],
    emit(event, ...value) {
      for (const listener of [...(listeners[event] ?? [])]) Reflect.apply(listener, undefined, value)
    },
  }
}
