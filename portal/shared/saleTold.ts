import { blockOf } from '../city/estateBlocks'
import { estateOf } from '../city/estates'
import { hasLift } from '../city/homeFacts'
import { homeForms } from '../city/homeForms'
import { isByAgent, type Sale } from '../city/listings'
import { optionId } from './homeOptions'

/** What a home for sale was published with; one of the city's own would have been published with this. */
export function saleTold(sale: Sale): Record<string, string | number> {
  const estate = estateOf(sale)
  const { number, units, perFloor } = blockOf(sale, estate)
  return homeForms.get(sale.id) ?? {
    loudong: number, danyuan: sale.id % units + 1, room: `${sale.floor}0${sale.id % perFloor + 1}`, room_show: 1, room_remark: sale.note,
    title: sale.title, address: estate.address, units: [sale.rooms, sale.halls, sale.baths, 1].join('|'), build: estate.built,
    floor_lift: hasLift(sale) ? 1 : 2, htype: optionId('htype', '住宅'), pdesc: optionId('pdesc', sale.decoration), hface: optionId('hface', sale.facing),
    protype: optionId('protype', '商品房'), proage: optionId('proage', '70年'), hfeature: sale.tags.map(tag => optionId('hfeature', tag)).join('|'),
    hxmd: sale.desc, xqpt: `${estate.name}共${estate.buildings}栋、${estate.households}户，${estate.tags.join('、')}。`,
    ...isByAgent(sale) && {
      yzxt: `业主${sale.urgent ? '着急出售，价格可以面谈' : '诚心出售，看房提前半天联系即可'}。${sale.empty ? '房子目前空置，过户后一周内交房' : '房子还有人住，过户后一个月内交房'}。`,
      fwjs: sale.id % 2 ? '全程陪同看房、签约、贷款和过户，服务费用明码标价，不满意可以更换经纪人。' : '',
    },
  }
}

/** The year in which a home for sale was built, as far as its publisher knows. */
export const builtIn = (sale: Sale) => Number(saleTold(sale).build) || estateOf(sale).built

/** The room that a home for sale is, for its publisher: 3栋2单元501室. */
export function roomOf(sale: Sale) {
  const { loudong, danyuan, room } = saleTold(sale)
  return `${loudong}栋${danyuan}单元${room}室`
}
