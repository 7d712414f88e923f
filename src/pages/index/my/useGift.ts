import { deviceUuid } from '@/platform/device'
import { appEvents } from '@/frame/events'
import type { Infos } from './useInfos'

/** The gift for a phone that has the app for the first time. */
export function useGift(record: Ref<Infos>) {
  const open = computed(() => record.value.install === 'new' && record.value.ditui === 0)

  const { submit: getGift } = useSubmit(async () => {
    if (!open.value || !(await confirmed(record.value.dituiAlter))) return
    const reply = await ask('/user.php', { act: 'getInsGift', uuid: deviceUuid(), idfa: getIdfa() }, outcome)
    if (tellOutcome(reply, { ms: { success: 5000, refusal: 6000 } })) record.value.ditui = 1
    // It may have changed the balance, also when no answer came.
    appEvents.emit('user-update', { update: true })
  }, { silent: true })

  return { open, getGift }
}
