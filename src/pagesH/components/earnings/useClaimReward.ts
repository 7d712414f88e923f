import { deviceUuid } from '@/platform/device'

/** Claims the money that something brings; `onChange` is for the figures, which have changed, or may have where no answer came. */
export function useClaimReward(info: Ref<{ enveTipsHide: number }>, onChange: () => unknown) {
  /** The latest reward; each has a time of its own. */
  const reward = ref({ turn: 0, money: 0, show: false, time: 3 })

  async function claim<More extends object>(act: string, fields: Record<string, string>, more: More) {
    const reply = await ask('/dayenve.php', { act, ...fields, deviceid: deviceUuid() }, { ...outcome, money: 0, ...more })
    const won = reply?.status === 'success' && reply.money > 0
    if (won) reward.value = { turn: reward.value.turn + 1, money: reply.money, show: true, time: info.value.enveTipsHide / 1000 }
    if (won || !reply) onChange()
    return { reply, won }
  }

  return { reward, claim }
}
