import type { Fields } from '@/platform/http'

/** Where somebody's posts, live rooms or answers come from; what is open names the operation. */
export interface Source {
  url: string
  fields: Fields
}
