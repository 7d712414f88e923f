/*
 * Asks the portal which floor plans fit the estate, the building and the layout chosen in the
 * form, and offers the rows with their count. Nothing is asked before `load` runs, and `load` does
 * nothing until an estate is known.
 */
import type { SaleRecord } from './record'

const plan = { id: 0, ld_name: '', thumb: '', big: '', units: '', area: '', checked: false }

/** The floor plans that the estate has for the home. */
export function usePlans(record: SaleRecord) {
  const isPlaced = () => Boolean(record.hid && record.hname)
  const { reply, state, restart } = useReply('/esf.php', () => {
    const { hid, hname, loudong, unitsId, units_selected } = record
    // The place in the first wheel is the room count; 0 means nothing chosen and goes out as an
    // empty text.
    return { ac: 'pub_new_get_units', uid: undefined, hid, hname, ldnum: loudong, uninum: units_selected[0] || '', unitsid: unitsId }
  }, { status: '', unitsCount: 0, units: [plan] }, { auto: false })

  return reactive({
    state,
    rows: computed(() => reply.value.units),
    count: computed(() => reply.value.unitsCount),
    none: computed(() => (state.loaded && !reply.value.unitsCount) || !isPlaced()),
    load: () => void (isPlaced() && restart()),
  })
}
