import type { SaleRecord } from './record'

const plan = { id: 0, ld_name: '', thumb: '', big: '', units: '', area: '', checked: false }

/** The floor plans that the estate has for the home. */
export function usePlans(record: SaleRecord) {
  const found = reactive({ asking: false, count: 0, rows: [] as (typeof plan)[] })
  let run = 0

  return {
    found,
    async load() {
      if (!record.hid || !record.hname) return
      const mine = ++run
      Object.assign(found, { asking: true, count: 0, rows: [] })
      const { hid, hname, loudong, unitsId, units_selected } = record
      const fields = { ac: 'pub_new_get_units', uid: undefined, hid, hname, ldnum: loudong, uninum: units_selected[0] || '', unitsid: unitsId }
      const reply = await ask('/esf.php', fields, { status: '', unitsCount: 0, units: [plan] })
      // Another place may have been chosen meanwhile.
      if (mine !== run) return
      found.asking = false
      if (reply?.status === 'success') Object.assign(found, { count: reply.unitsCount, rows: reply.units })
    },
  }
}
