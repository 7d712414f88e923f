import { deviceUuid } from '@/platform/device'
import { signInfo, signInReply } from './records'

/** The month with the days on which the user has signed in; today is signed in by itself. */
export function useSignIn() {
  const login = checkLogin()
  const won = ref(false)
  const { reply, state } = useReply('/jifen.php', { ac: 'jifen_qiandao', uuid: deviceUuid(), idfa: getIdfa() }, signInReply, { onReply: () => sign(true) })

  const { submit: sign } = useSubmit(async (byItself: boolean) => {
    if (!login || reply.value.sign) return
    const answer = await ask('/user.php', { act: 'sign' }, { ...outcome, data: { ...signInfo, continue_date: '' }, qianDaoList: [''] })
    if (!answer && byItself) return
    if (!tellOutcome(answer, { success: '' })) return
    const streak = Number.parseInt(answer.data.continue_date)
    Object.assign(reply.value, { signInfo: answer.data, sign: true, qianDaoList: answer.qianDaoList })
    if (streak) reply.value.lianxuQianDao.forEach(reward => (reward.current = streak >= reward.date))
    won.value = true
  })

  return reactive({ reply, state, login, won, sign: () => sign(false) })
}
