/*
 * Answers one read request with the service score card of an agent. Total and items come together
 * from serviceOf, so this code only turns away users who aren't agents, picks the word for the
 * level and shapes the reply.
 */
import { city } from '../city'
import { agentOf, companyOf } from '../city/people'
import { badgeOf } from '../rows'
import { done, refused, script } from '../script'
import { serviceOf } from '../shared/agentWork'

/**
 * Must stay sorted from the highest bound down, because find takes the first bound that the total
 * reaches: 80 misses 90, meets 75 and gets 良好.
 */
const levels: [from: number, name: string][] = [[90, '优秀'], [75, '良好'], [60, '合格'], [0, '成长中']]

export default script({
  read: {
    data: ask => {
      const user = city.users.get(ask.number('uid'))
      if (!user || !agentOf(user.id)) return refused('该用户不是经纪人，没有服务分')
      const { items, total } = serviceOf(user.id)
      return {
        ...done(),
        score_radar_max: 100,
        user: {
          headimg: user.headimg,
          rzimg: badgeOf(user),
          username: user.nickname,
          company_name: companyOf(user.id),
          service_score: total,
          service_score_tag: levels.find(([from]) => total >= from)?.[1] ?? '',
        },
        service_data: items,
      }
    },
  },
})
