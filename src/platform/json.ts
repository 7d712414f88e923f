/** What a JSON text says; a text that isn't JSON stays as it is, and reads as nothing where `fill` expects a record. */
export function parsed(text: string): unknown {
  // The usual case at start, and an error takes its time.
  if (!text) return text
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}
