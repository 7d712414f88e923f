import type { menuEntry } from './builtInMenus'

const LOGIN = '/pagesF/my/login'

/** Opens a page that is the user's own; somebody who isn't logged in gets to the login instead. */
export const pushOwn = (url: string) => void push(checkLogin() ? url : LOGIN)

export function goItem(entry: typeof menuEntry) {
  if (entry.login && !checkLogin()) push(LOGIN)
  else adRedirect(entry)
}
