/*
 * Holds the blank records of the album page, one for what surrounds the photos and one for a
 * single photo, with the footer's buttons taken from `footerInfo`.
 */
import { footerInfo } from '@/components/project/footerInfo'

export const albumBase = {
  status: '',
  house: { phone: '', hname: '' },
  /** The categories that have photos. */
  data: [{ key: '', name: '', photoCount: 0 }],
  consult: [{}],
  leftBtn: footerInfo.leftBtn,
  bottomChat: { ...footerInfo.bottomChat, sendtext: '' },
  share: shareData,
}

export const albumPhoto = { big: '', desc: '', datetext: '' }
