import { city } from '../city'
import { leads } from '../city/activity'
import type { Live } from '../city/media'
import { day, saturdayAfter } from '../city/time'
import { photo } from '../photo'
import { Refusal } from '../script'
import type { Goods } from './goods'

const joined = (activityId: number) => leads.where(({ about, objectId }) => about === 'live_activity' && objectId === activityId)
const LIMIT = 50

/** What viewers of a room can sign up for. Its number is the room's; every other one costs something. */
export function activityOf({ id, projectId, start }: Live) {
  const { name, address } = city.projects.must(projectId)
  const paid = id % 2 === 0
  const have = Math.max(0, LIMIT - joined(id).length)
  return {
    show: true,
    id,
    title: paid ? `${name}周末家庭看房日` : `${name}免费看房专车`,
    photo: photo('sample', `${projectId}-${id}`, { w: 640, h: 320 }),
    content: paid ? '含专车往返、样板间讲解和亲子手作一份。名额有限，报名后有专人联系。' : '市区定点上车，顾问全程陪同，当天往返。',
    time: `时间：${day(saturdayAfter(start))} 09:30`,
    address: `地点：${address}`,
    desc: paid ? '费用可抵购房款' : '',
    money: paid ? 9.9 : 0,
    getlimit: LIMIT,
    gettotal: LIMIT - have,
    gethave: have,
    url: '',
    btn: paid ? '￥9.9 立即报名' : '我要报名',
  }
}

/** The activity of a room, for somebody who doesn't take part yet, as long as there are places. */
export function openActivity(liveId: number, guest: { userId: number; phone: string }) {
  const live = city.lives.get(liveId)
  if (!live) throw new Refusal('活动已结束')
  if (joined(live.id).some(({ userId, phone }) => (userId > 0 && userId === guest.userId) || (phone && phone === guest.phone)))
    throw new Refusal('您已经报过名了', { status: 'exist' })
  const activity = activityOf(live)
  if (!activity.gethave) throw new Refusal('来晚一步，名额已满')
  return activity
}

/** A place in an activity that costs something. */
export const liveActivity: Goods = {
  price(order) {
    const { money } = openActivity(order.number('objval'), { userId: order.member.id, phone: order.text('phone') })
    if (!money) throw new Refusal('活动已结束')
    return money
  },
  deliver: ({ userId, order }) =>
    void leads.add({
      kind: 'userSave',
      about: 'live_activity',
      objectId: order.number('objval'),
      userId,
      name: '',
      phone: order.text('phone'),
      text: '',
      time: Date.now(),
    }),
  tell: () => ({}),
}
