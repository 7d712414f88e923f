import { city } from '../city'
import { collectedBy } from './user/ownLists'
import { done, refused, script } from '../script'
import { support, supportComment } from '../shared/comments'

export default script({
  write: {
    doCollect: ask => {
      city.collects.set(ask.member.id, ask.text('obj_type'), ask.number('obj_id'))
      return done('收藏成功')
    },
    /** Names the object, or the collection itself by its number in the user's list. */
    delCollect: ask => {
      const number = ask.number('id')
      const [type, id] = number ? collectedBy(number) : [ask.text('obj_type'), ask.number('obj_id')]
      // Whoever got no answer gives an object up again.
      return city.collects.remove(ask.member.id, type, id) || !number ? done('已取消收藏') : refused('您还没有收藏')
    },
    doSupport: ask => {
      const [kind, id] = [ask.text('obj_type'), ask.number('obj_id')]
      return kind.includes('_comment') ? supportComment(ask, id) : support(ask, kind, id)
    },
    setShareLog: ask => {
      const sale = city.sales.get(ask.number('obj_id'))
      if (ask.user && sale && ask.text('obj_type') === 'used_house') city.shares.add({ userId: ask.user.id, saleId: sale.id, time: Date.now() })
      return done()
    },
  },
})
