import { loggedIn } from './login'
import { adRedirect, type ServerLink } from './navigation'

/** Opens an entry of a project's menus, or a picture of its gallery; what is kept for users asks for the login first. */
export function openEntry(entry: ServerLink & { login: number }) {
  if (entry.login !== 1 || loggedIn('该项目需要登录才能查看,是否立即登录?', { backurl: entry.url })) adRedirect(entry)
}
