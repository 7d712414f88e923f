import { city } from '../../city'
import { earn, earnedBy, earnedToday } from '../../city/activity'
import { balanceOf, credit } from '../../city/assets'
import { RESIDENT, type User } from '../../city/users'
import { homeOf } from '../../links'
import { banner } from '../../rows'
import { done, refused, type Ask } from '../../script'
import { levelOf, toNext } from '../../shared/levels'
import { postsBy } from '../../shared/posts'
import { addOnce, sentBefore } from '../../shared/sentBefore'
import { unreadOf } from '../../shared/unread'
import { menuOf } from './menus'

const GIFT = 5

/** The gift for a new installation, once for each phone and each user. */
const INSTALL = 'install '
const isTaken = (ask: Ask) =>
  city.envelopes.rows.some(({ occasion, userId }) => occasion.startsWith(INSTALL) && (occasion === INSTALL + ask.text('uuid') || userId === ask.user?.id))

/** What a user's personal centre shows. */
export const infos = (ask: Ask) => ({
  install: 'new',
  ditui: isTaken(ask) ? 1 : 0,
  dituiDesc: `首次安装送${GIFT}元，存入余额`,
  dituiAlter: `领取后${GIFT}元将存入您的余额，确定领取吗？`,
  signShow: true,
  signIco: '/static/img/jqkp.png',
  lotteryShow: true,
  lotteryIco: '/static/img/tz_hd.png',
  cardSpecialMenu: true,
  adSlide: [
    banner(7, '朝九晚五红包 天天有现金', '/pagesH/index/dayenve', 180),
    banner(5, '购房节 看房抽大奖', '/pagesA/index/zt_detail?id=1', 180),
    banner(6, '以旧换新 最高补贴3万', '/pagesA/index/zt_detail?id=2', 180),
  ],
  // A login that the portal knows nothing of, such as one from before its last start, is over.
  ...(ask.user ? ofUser(ask.user) : ask.number('uid') && { status: 0 }),
})

const ofUser = (user: User) => ({
  status: 1,
  nickname: user.nickname,
  headimg: user.headimg,
  jifenGroup: levelOf(earnedBy(user.id)).name,
  jifenTips: toNext(earnedBy(user.id)) ? `还有${toNext(earnedBy(user.id))}积分升级` : '已是最高等级',
  activeCount: postsBy(user.id).length,
  jifenCount: user.points,
  userAssets_ext: balanceOf(user.id, 1).toFixed(2),
  userAssets_pro: balanceOf(user.id, 2),
  home_entry: { name: '我的主页', url: homeOf(user) },
  customerbadge: unreadOf(user.id).customerBadge,
  menu1: menuOf(user),
  // Agents and consultants write prizes off.
  jizihexiao: user.group !== RESIDENT,
})

export function getInsGift(ask: Ask) {
  const { member } = ask
  if (!sentBefore(ask, city.envelopes.rows) && isTaken(ask)) return refused('新用户福利只能领取一次')
  addOnce(ask, city.envelopes, { userId: member.id, occasion: INSTALL + ask.text('uuid'), money: GIFT, time: Date.now() }, () =>
    credit(member.id, GIFT, '新用户福利', { label: '礼包' }),
  )
  return done(`${GIFT}元已存入您的余额`)
}

/** What a scanned code asks for: a visitor checks in at a project and earns points. */
export function doScan(ask: Ask) {
  const user = city.users.get(ask.number('acuid'))
  const project = city.projects.get(ask.number('checkin'))
  if (!user || !project) return { ...refused('二维码已失效'), out: true }
  const task = `checkin ${project.id}`
  if (earnedToday(user.id, task)) return { ...refused(`今天已在${project.name}签到过`), out: true }
  earn(user.id, 10, '到访签到', task)
  return done(`已在${project.name}签到，获得10积分`, { out: true })
}
