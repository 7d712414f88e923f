import { servedProject } from '@/components/profile/servedProject'

/** A consultant's own page. */
export const consultantHome = {
  ...outcome,
  id: 0,
  uid: 0,
  /** The project that the consultant serves. */
  rid: 0,
  house: servedProject,
  realname: '',
  workphoto: '',
  servicephone: '',
  topLabel: [{ name: '', have: false }],
  dongtaiCount: 0,
  liveCount: 0,
  askCount: 0,
  haveCollect: false,
  showcontact: false,
  share: shareData,
}
