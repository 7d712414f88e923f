import { checkLogin } from '@/common/loginUser'
import { earnJifen, type jifenTask } from '@/common/points'

/** Points for reading an article, or for watching a film or a broadcast, for some time; `told` is how many seconds the user is told of them. */
export function useWatchingReward(task: () => typeof jifenTask | undefined, told?: number) {
  let asked = false

  return {
    /** Call it with every position of the player, in seconds from where the user has come in. */
    watched(position: number) {
      const wanted = task()
      if (asked || !wanted?.open || wanted.exist || Math.round(position) < wanted.time || !checkLogin()) return
      asked = true
      earnJifen(wanted, told)
    },
    /** Something else is shown, or the same once more: the portal decides about repeats. */
    begin: () => void (asked = false),
  }
}
