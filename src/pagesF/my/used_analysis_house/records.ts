import { spread } from '@/pagesF/components/market/records'

export const agent = { no: '', username: '', company_name: '', hits_total: 0, hits_aver: 0, url: '' }

/** An estate and the homes offered there, in figures. */
export const estate = {
  ...spread,
  time_desc: '',
  hname: '',
  houseurl: '',
  district: '',
  build_time: '',
  data_static: [{ name: '', value: '', dw: '' }],
  house_tit: '小区房源访问量TOP10',
  house_show: 5,
  house_max: 10,
  agent_top: [agent],
}
