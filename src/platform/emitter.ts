export interface Emitter<Events> {
  on: <K extends keyof Events>(event: K, listener: (value: Events[K]) => void) => () => void
  emit: <K extends keyof Events>(event: K, ...value: Events[K] extends void ? [] : [Events[K]]) => void
}

/** Named events. `on` returns the function that removes just this listener. */
export function emitter<Events>(): Emitter<Events> {
  const listeners = new Map<keyof Events, Set<(value: never) => void>>()
  return {
    on(event, listener) {
      const all = listeners.get(event) ?? new Set()
      listeners.set(event, all.add(listener))
      return () => all.delete(listener)
    },
    emit(event, ...value) {
      for (const listener of [...(listeners.get(event) ?? [])]) Reflect.apply(listener, undefined, value)
    },
  }
}
