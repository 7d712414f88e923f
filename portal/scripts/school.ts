/*
 * Wires the read requests about schools to their handlers; the inline one refuses an unknown
 * estate with the same message in both places.
 */
import { city } from '../city'
import { refused, script } from '../script'
import { schoolLevels } from './esf/listing/estate'
import { detail, house_top } from './school/detail'

export default script({
  read: {
    detail,
    house_top,
    detail_school: ask => {
      const message = '暂无学校信息'
      return city.estates.get(ask.number('hid')) ? { data: schoolLevels(ask.number('hid')) } : refused(message, { err_msg: message })
    },
  },
})
