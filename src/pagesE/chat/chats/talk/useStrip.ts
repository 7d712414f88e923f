/*
 * Opening a panel empties the list and asks the portal for that panel's rows, and a row's id later
 * goes out as a card whose kind depends on the panel open at that moment.
 */
import { showLoading } from '@/platform/toast'
import { PATIENCE, type conversation } from './records'
import type { Said } from './useOutbox'
import type { Panels } from './usePanels'

const row = { id: 0, thumb: '', audio: '', unitsText: '', areaText: '', title: '' }

/** The strip of floor plans to send: those that a consultant explains by voice, or all of the consultant's own. */
export function useStrip(chat: typeof conversation, panels: Panels, say: (said: Said, outcome?: { sent: () => void }) => void) {
  const rows = ref<(typeof row)[]>([])

  async function toggle(kind: 'audioUnits' | 'allUnits') {
    rows.value = []
    if (!panels.toggle(kind)) return
    const hid = kind === 'audioUnits' ? chat.contact.hid : chat.hid
    const hide = showLoading('...', { mask: true })
    const reply = await ask('/chat.php', { ac: kind, chatid: chat.chatid, hid }, [row], { timeout: PATIENCE })
    hide()
    // The panel may have been closed or swapped during the wait, and a late answer must not fill
    // another one's list.
    if (panels.open !== kind) return
    if (reply) {
      rows.value = reply
      return
    }
    panels.close(kind)
    showToastNone(networkError)
  }

  function send({ id }: typeof row) {
    const guide = panels.open === 'audioUnits'
    // Id 7 becomes `audiounits|7` or `unitsdetail|7`; `allUnits` stays open, as `close` ignores a
    // panel that isn't open.
    say({ mtype: 'card', type: guide ? 'robot' : 'user', content: `${guide ? 'audiounits' : 'unitsdetail'}|${id}` }, { sent: () => panels.close('audioUnits') })
  }

  return reactive({ rows, toggle, send })
}
