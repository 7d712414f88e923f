/** Address of a picture that the portal draws from a record's id. */
export function photo(kind: string, id: number | string, options: { w?: number, h?: number, text?: string } = {}): string {
  const query = new URLSearchParams(Object.entries(options).map(([name, value]) => [name, String(value)]))
  return `/picture/${kind}/${id}.svg${query.size ? `?${query}` : ''}`
}
