import { decodeText } from '@/common/address'
import { usePageOfStack } from './pageEvents'

/** Splits a query at "&" and the first "=" of each piece; the values stay as they stand in the address. */
export function readQuery(query: string): Record<string, string> {
  const pieces = query.split('&').filter(Boolean)
  return Object.fromEntries(pieces.map(piece => [piece.split('=', 1)[0], piece.slice(piece.indexOf('=') + 1 || piece.length)]))
}

/** What the page's address says, for the page and its sections. */
export function useQuery() {
  const page = usePageOfStack()
  const query = readQuery(`${page.broughtAlong ?? ''}&${page.query}`)
  return {
    /** The values as they stand in the address. */
    query,
    /** A value as a readable text. */
    text: (name: string, absent = '') => (name in query ? decodeText(query[name]) : absent),
    number: (name: string, absent = 0) => Number(query[name] || absent) || absent,
  }
}
