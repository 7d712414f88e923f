import { city } from '../city'
import { refused, script } from '../script'
import { schoolLevels } from './esf/listing/estate'

export default script({
  read: {
    detail_school: (ask) => {
      const message = '暂无学校信息'
      return city.estates.get(ask.number('hid')) ? { data: schoolLevels(ask.number('hid')) } : refused(message, { err_msg: message })
    },
  },
})
