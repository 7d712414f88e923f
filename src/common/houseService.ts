import { deviceUuid } from '@/platform/device'
import { previewImages } from '@/platform/media'
import { doRequest } from './api'
import { ask } from './ask'
import { callPhone, getIdfa, recordCall } from './device'
import { loginUid } from './loginUser'
import { earnJifen } from './points'
import { signUpFields, signUpReply, type SignUp } from './signUp'
import { setUserActions } from './visits'

type Id = number | string

export interface HouseSignUp extends Omit<SignUp, 'type'> {
  /** The code that proves a typed number. */
  code?: string
}

/** What users do with a new-house project. */
export const houseService = {
  /** Calls a project and records the call. */
  callPhone(phone: string, hid: Id) {
    callPhone(phone)
    recordCall({ act: 'call', uid: loginUid(), hid, uuid: deviceUuid(), idfa: getIdfa() }, call => {
      doRequest({ url: '/house.php', method: 'POST', data: call })
      setUserActions({ hid, act_type: 'callphone', obj_type: 'house', obj_id: hid })
    })
  },

  /** Signs up for a project's group buy or a subscription, and earns what that brings. */
  async orderHouses({ username = '', objid = '', ...form }: HouseSignUp) {
    const fields = signUpFields({ username, objid, ...form })
    const { objtype, objval } = fields
    const asked = ask('/userCollect.php', fields, signUpReply)
    if (objtype === 'house_tuangou') setUserActions({ hid: objval, act_type: 'housetuangou', obj_type: 'house', obj_id: objval })

    const reply = await asked
    if (reply?.status === 'success') earnJifen(reply.jifenTask)
    return reply
  },

  /** Shows a project's photos of one category. They are kept in `base` for the next time. */
  async previewImage({ base, cate, hid }: { base: { cateAlbum: Record<string, string[]> }; cate: Id; hid: Id }) {
    if (!base.cateAlbum[cate]) {
      const photos = await ask('/house.php', { ac: 'detail_album_pre', uid: undefined, hid, cate }, [{ url: '' }], { busy: '' })
      if (!photos) return
      base.cateAlbum[cate] = photos.map(photo => photo.url)
    }
    if (base.cateAlbum[cate]?.length) previewImages(base.cateAlbum[cate])
  },
}
