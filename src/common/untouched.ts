/**
 * Remembers what stands on a form now. The function given back lays other values over it, but for the fields that have changed
 * since: what somebody has typed is newer than any answer.
 */
export function untouched<Form extends object>(form: Form) {
  const stood = new Map<string, string | undefined>()
  const note = (fields: object) => Object.entries(fields).forEach(([name, value]) => stood.set(name, JSON.stringify(value)))
  note(form)

  return (values: Partial<Form>) => {
    const taken = Object.fromEntries(Object.entries(values).filter(([name]) => JSON.stringify(Reflect.get(form, name)) === stood.get(name)))
    Object.assign(form, taken)
    note(taken)
  }
}
