import { deviceUuid } from '@/platform/device'
import { doRequest } from './api'
import { ask, outcome } from './ask'
import { callPhone, getIdfa, recordCall } from './device'
import { handOn } from './handOn'
import { loginUid } from './loginUser'
import { setUserActions } from './visits'

type Id = number | string

export interface ConsultantCall {
  /** The consultant as a user, and as a consultant. */
  zygwuid: Id
  zygwid: Id
  /** Where the call came from: "app_chat". */
  source?: string
  hid?: Id
}

/** What users do with property consultants. */
export const zygwService = {
  /** Calls a consultant and records the call. */
  callPhone({ phone, uid, id }: { phone: string; uid: Id; id: Id }) {
    callPhone(phone)
    zygwService.setCallPhone({ zygwuid: uid, zygwid: id })
  },

  /** Records a call to a consultant. */
  setCallPhone({ zygwuid, zygwid, source = '', hid = 0 }: ConsultantCall) {
    recordCall({ act: 'call', uid: loginUid(), zygwuid, zygwid, source, uuid: deviceUuid(), idfa: getIdfa() }, call => {
      doRequest({ url: '/zygw.php', method: 'POST', data: call })
      setUserActions({ hid, act_type: 'callphone', obj_type: 'zygw', obj_id: zygwuid })
    })
  },

  /** Reports which of a consultant's contents were seen. */
  setContentViewHits: (ids: Id[], reported?: () => void) => handOn(ask('/zygw.php', { act: 'setViewHits', ids: ids.join() }, outcome), reported),
}
