import { deviceUuid } from '@/platform/device'
import { signInfo, signInReply } from './records'

/** The month with the days on which the user has signed in; today is signed in by itself. */
export function useSignIn() {
  const login = checkLogin()
  const won = ref(false)
  const { reply, state, makeSure } = useReply('/jifen.php', { ac: 'jifen_qiandao', uuid: deviceUuid(), idfa: getIdfa() }, signInReply, { onReply: () => (signed ? mark(signed) : state.answers || sign(true)) })

  const signReply = { ...outcome, data: { ...signInfo, continue_date: '' }, qianDaoList: [''] }
  /** The month may have been on its way meanwhile, and doesn't know of it. */
  let signed: typeof signReply | undefined

  function mark({ data, qianDaoList }: typeof signReply) {
    const streak = Number.parseInt(data.continue_date)
    Object.assign(reply.value, { signInfo: data, sign: true, qianDaoList })
    if (streak) reply.value.lianxuQianDao.forEach(reward => (reward.current = streak >= reward.date))
  }

  const { submit: sign, state: signing } = useSubmit(async (byItself: boolean) => {
    if (!login || reply.value.sign) return
    const answer = await ask('/user.php', { act: 'sign' }, signReply)
    // The day may be signed all the same: the month tells.
    if ((!answer && byItself) || !tellOutcome(answer, { success: '' })) return void makeSure()
    mark((signed = answer))
    won.value = true
  })

  return reactive({ reply, state, login, won, signing, sign: () => sign(false) })
}
