import { kindQuestion, loggedIn, type LoginQuestion } from '@/common/login'
import { loginUid } from '@/common/loginUser'

/** Whom a form asks to log in before it is sent; `filled`: what stands on it is still there after the login. */
export type LoginAtSubmit = LoginQuestion & { filled?: boolean }

/**
 * Gives the function that sends a form, once its user is logged in. Without a question of its own the form asks only whoever has been
 * logged out since it opened, as in another window. They find it as it was, and anybody else a new one.
 */
export function useLoginAtSubmit(send: () => unknown, login: () => LoginAtSubmit | undefined = () => undefined) {
  const opener = loginUid()

  return () => {
    const own = login()
    const { content = '', ...question } = own ?? { ...kindQuestion, content: '登录之后才能提交!' }
    if ((!opener && !own) || loggedIn(content, { filled: opener > 0, ...question })) send()
  }
}
