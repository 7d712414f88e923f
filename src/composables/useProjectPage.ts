import { setUserActions } from '@/common/visits'
import { usePage } from './usePage'

/** A page about one new-house project, which its address names. */
export function useProjectPage() {
  const page = usePage({ visit: ({ hid = '0' }) => ({ type: 1, hid, obj_type: 'house', obj_id: hid }) })
  const hid = page.number('hid')

  return {
    page,
    hid,
    hname: page.text('hname'),
    /** For the event "share" of the page shell. */
    reportShare: () => setUserActions({ type: 1, hid, act_type: 'share', obj_type: 'house', obj_id: hid }),
  }
}
