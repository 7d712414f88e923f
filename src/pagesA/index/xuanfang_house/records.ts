import { floor, homeLink, unitTab } from '@/pagesA/components/roomSelection/records'

const info = {
  hname: '',
  albumTotal: 0,
  saleState: '',
  saleText: '',
  tags: [''],
  price: { value: '', danwei: '' },
  calculator: '',
  /** The top of the room board. */
  xuanfang_loudong: [filterOption],
  xuanfang_danyuan: [unitTab],
  xuanfang_roomlist: [floor],
  xuanfang_url: '',
  xuanfang_tit: '',
  xuanfang_more: '',
  xuanfang_btn: '',
  /** The site plan with its buildings. */
  loud_img: '',
  loud_img_width: 0,
  loud_img_height: 0,
  minleft: 0,
  mintop: 0,
  loudong_point: [{ ld_num: '', pos_x: 0, pos_y: 0, saleState: '' }],
  loudong_url: '',
  phone: '',
  phonebtn: '选房服务电话',
  homeback: homeLink,
}

/** A project whose rooms are chosen online. */
export const houseReply = {
  photo_list: [{ type: '', img: '', url: '', login: 0 }],
  albums_list: [{ key: '', name: '', photo: '', photoCount: 0 }],
  info,
}

export type House = typeof houseReply
export type HouseInfo = typeof info
