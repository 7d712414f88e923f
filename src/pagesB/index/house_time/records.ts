import { footerInfo } from '@/components/project/footerInfo'

/** An event of a project, with the floor plans that it is about. */
export const houseTimeItem = {
  pubdate: '',
  periodname: '',
  title: '',
  notes: '',
  units: [{ url: '', unitsText: '', areaText: '', thumb: '' }],
  remark: '',
}

const kind = { name: '', val: 0, count: 0 }

export const houseTime = {
  list: [houseTimeItem],
  total_page: 0,
  info: footerInfo,
  cateItem: standingList(kind, [{ ...kind, name: '全部' }]),
  share: shareData,
}
