/*
 * Opens a tapped menu entry through adRedirect, or the login page when the entry needs a login and
 * there is none.
 */
import type { menuEntry } from './builtInMenus'

export function goItem(entry: typeof menuEntry) {
  if (entry.login && !checkLogin()) push('/pagesF/my/login')
  else adRedirect(entry)
}
