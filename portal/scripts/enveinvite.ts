/*
 * Builds the invitation page and the picture that invites friends. Reading the page first passes
 * the inviter's id from suid to invited, then computes the ranking and the visitor's own totals,
 * so whatever that call records can count in the same answer. The shared link and the QR picture
 * carry the same path, whose suid leads the next visitor back into that step.
 */
import { city } from '../city'
import { share } from '../links'
import { photo } from '../photo'
import { script } from '../script'
import { invited, invitesOf, REWARD } from '../shared/invites'

/**
 * Users without invitations yield an empty array, which flatMap drops. The sort works on that new
 * array, so the order of the users table stays as it is.
 */
const inviters = () => city.users.rows.flatMap(({ id, headimg, nickname }) => {
  const count = invitesOf(id).length
  return count ? [{ headimg, nickname, count, money: count * REWARD }] : []
}).sort((a, b) => b.count - a.count)

const page = (userId: number) => `/pagesH/index/enveinvite?suid=${userId}`

export default script({
  read: {
    info: ask => {
      // A guest counts as user 0 and skips the recording, but still gets the page.
      const userId = ask.user?.id ?? 0
      if (userId) invited(ask.number('suid'), userId)
      const earned = inviters()
      const count = invitesOf(userId).length
      return {
        title: '邀好友 得现金', topimg1: '/static/img/invite/ban01.jpg', topimg2: '/static/img/invite/ban02.jpg',
        getRecord: earned.map(({ headimg, nickname, money }) => ({ headimg, nickname, money })),
        noticeText: '邀请的好友当天注册并登录，现金立即到账，可在我的钱包查看和提现',
        tipsTitle: '每邀请一位好友注册 立得', tipsMoney: REWARD, bgimg1: '', bgimg2: '',
        totalMoney: count * REWARD, totalUser: count,
        cashbtn: '去提现 >', cashurl: '/pagesF/my/my_wallet',
        rules: '<p>1、把邀请分享给还没有注册的好友。</p><p>2、好友打开邀请并注册，您得5元现金，邀请越多得的越多。</p><p>3、每位好友只计入第一位邀请人；同一部手机重复注册无效。</p>',
        totalInvite: earned.length,
        getTopList: earned.slice(0, 10).map(({ headimg, nickname, money }, index) => ({ no: index + 1, headimg, nickname, money })),
        bottombtn: '我也要上榜', sharename: '我的专属邀请码', sharedesc: '好友扫码注册，现金立即到账', sharecode: '',
        share: { ...share(page(userId), '送你一个找房好帮手', '注册就能找房、比价、看直播', '/static/img/invite/ban01.jpg'), wxapp: 1 },
      }
    },
    sharecode: ({ origin, member }) => photo('qr', `invite-${member.id}`, { text: `${origin}/#${page(member.id)}` }),
  },
})
