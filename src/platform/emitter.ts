export interface Emitter<Events> {
  on: <K extends keyof Events>(event: K, listener: (value: Events[K]) => void) => () => void
  /** The listeners of an event, the oldest first. */
  listeners: <K extends keyof Events>(event: K) => ((value: Events[K]) => void)[]
  emit: <K extends keyof Events>(event: K, ...value: Events[K] extends void ? [] : [Events[K]]) => void
}

/** Named events. `on` returns the function that removes just this listener. */
export function emitter<Events>(): Emitter<Events> {
  const listeners: { [K in keyof Events]?: Set<(value: Events[K]) => void> } = {}
  return {
    on(event, listener) {
      const all = (listeners[event] ??= new Set())
      all.add(listener)
      return () => all.delete(listener)
    },
    listeners: event => [...(listeners[event] ?? [])],
    emit(event, ...value) {
      for (const listener of [...(listeners[event] ?? [])]) Reflect.apply(listener, undefined, value)
    },
  }
}
