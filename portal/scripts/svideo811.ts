import { city } from '../city'
import { claimedToday } from '../city/activity'
import { credit } from '../city/assets'
import { done, refused, script } from '../script'

export default script({
  write: {
    /** A like in the video contest; every third video pays a red envelope for it. */
    doSupport: (ask) => {
      const { id: userId } = ask.member
      const id = ask.number('id')
      if (city.likes.has(userId, 'svideo', id)) return refused('您已经点过赞了')
      city.likes.set(userId, 'svideo', id)
      const pays = id % 3 === 0 && !claimedToday(userId, `svideo ${id}`)
      const money = pays ? 0.66 : 0
      const enve_id = pays ? city.envelopes.add({ userId, occasion: `svideo ${id}`, money, time: 0 }).id : 0
      return done('点赞成功', { data: { show_enve: pays, enve_id, money } })
    },
    getEnve: (ask) => {
      const envelope = city.envelopes.get(ask.number('id'))
      if (!envelope || envelope.userId !== ask.member.id || envelope.time) return refused('红包已失效')
      envelope.time = Date.now()
      credit(envelope.userId, envelope.money, '短视频点赞', { label: '红包' })
      return done('领取成功')
    },
  },
})
