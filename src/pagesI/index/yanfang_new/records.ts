/*
 * Gives the blank reply of the home inspection page, with one sample row per list and working
 * defaults for title, interval and duration.
 */
import { serviceAgent } from '@/pagesI/components/inspection/records'

const step = { num: '', title: '', desc: '' }

export const inspectionReply = {
  ...outcome,
  title: '验房服务',
  topImg: [''],
  msgList: [{ headimg: '', phone: '', desc: '' }],
  interval: 3000,
  duration: 800,
  brief: '',
  lcList: [{ icon: '', txt: '' }],
  anliList: [{ url: '', thumb: '', hname: '', ld: '' }],
  xuzhiList: [step],
  buzhouList: [step],
  button_text: '',
  agents: [serviceAgent],
  share: shareData,
}
