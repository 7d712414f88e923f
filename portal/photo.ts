import type { PictureKind } from './pictures'

/** Address of a film's cover, on which its author may be seen: like portraits, odd ids show women. */
export const cover = (kind: 'video' | 'live', id: number, userId: number, options: { w: number; h: number; text?: string }) =>
  photo(kind, id * 2 + (userId % 2), options)

/** Address of a picture that the portal draws from a record's id. */
export function photo(kind: PictureKind, id: number | string, options: { w?: number; h?: number; text?: string } = {}): string {
  const query = new URLSearchParams(Object.entries(options).map(([name, value]) => [name, String(value)]))
  return `/picture/${kind}/${id}.svg${query.size ? `?${query}` : ''}`
}

/** Texts that a picture tells apart by "|", which people type as well. */
export const joined = (texts: string[]) => texts.map(text => text.replaceAll('|', '｜')).join('|')
