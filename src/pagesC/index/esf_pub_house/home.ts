export const estate = { hid: 0, hname: '' }

/** A home by its place; `room_show` 2 hides its room number from others. */
export const noHome = { ...estate, loudong: '', danyuan: '', room: '', room_show: 1 }
export type HomePlace = typeof noHome

/** What isn't right yet about the place of a home. */
export const wrongPlace = ({ hid, hname, loudong, danyuan, room }: HomePlace) => firstWrong({
  '请选择小区!': hid > 0 && hname,
  '请填写楼栋号!': !isEmptys(loudong, true),
  '楼栋号超出限制!': !intReg.test(loudong) || Number(loudong) <= 500,
  '请填写单元号!': !isEmptys(danyuan, true),
  '请填写正确的单元号!': intReg.test(danyuan),
  '单元号超出限制!': Number(danyuan) <= 100,
  '请填写门牌号!': room,
  '请填写正确的门牌号!': intReg.test(room),
})
