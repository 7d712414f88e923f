/**
 * The fields of a form that begins with what the portal offers: each follows `begin` until the user sets it, so that a late
 * answer changes nothing that was chosen or typed.
 */
export function useFields<Fields extends object>(begin: () => Fields) {
  const first = computed(begin)
  const own = shallowReactive<Partial<Fields>>({})
  const field = (name: keyof Fields) => computed({ get: () => (name in own ? own[name] : first.value[name]), set: value => (own[name] = value) })
  const names = Object.keys(first.value) as (keyof Fields)[]
  return reactive(Object.fromEntries(names.map(name => [name, field(name)]))) as Fields
}
