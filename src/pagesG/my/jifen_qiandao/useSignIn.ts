import { deviceUuid } from '@/platform/device'
import { signInfo, signInReply } from './records'

const signReply = { ...outcome, continue_date: '', data: { ...signInfo, continue_date: '' }, qianDaoList: [''] }

/** The month with the days on which the user has signed in; today is signed in by itself. */
export function useSignIn() {
  const login = checkLogin()
  const won = ref(false)
  /** Today hasn't been signed in by itself yet. */
  let due = true
  /** The month may have been on its way meanwhile, and doesn't know of it. */
  let signed: typeof signReply | undefined
  const { reply, state, makeSure, restart } = useReply('/jifen.php', { ac: 'jifen_qiandao', uuid: deviceUuid(), idfa: getIdfa() }, signInReply, {
    onReply() {
      if (signed) mark(signed)
      else if (due) sign(true)
      due = false
    },
  })
  whenChanged(dateText, () => {
    due = true
    signed = undefined
    restart()
  })

  function mark({ continue_date, data, qianDaoList }: typeof signReply) {
    const streak = Number.parseInt(continue_date || data.continue_date)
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
