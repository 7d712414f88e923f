import { checkLogin } from '@/common/loginUser'
import { earnJifen, type jifenTask } from '@/common/points'

/** Points for watching a film or a broadcast for some time; `tips` are for `<jifen-tips>`. */
export function useWatchingReward(task: () => typeof jifenTask | undefined) {
  const tips = reactive({ show: false, text: '', account: 0 })
  let asked = false

  return {
    tips,
    /** Call it with every position of the player, in seconds from where the user has come in. */
    watched(position: number) {
      const wanted = task()
      if (asked || !wanted?.open || wanted.exist || Math.round(position) < wanted.time || !checkLogin()) return
      asked = true
      earnJifen(wanted, tips)
    },
    /** Something else is shown, or the same once more: the portal decides about repeats. What is being told stays until it has been read. */
    begin() {
      asked = false
      tips.show = false
    },
  }
}
