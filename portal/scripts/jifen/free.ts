/*
 * Runs the campaign in which friends cut a gift's price down to zero. freeShare starts a drive or
 * continues the running one, freeCut adds a friend's cut, and settle takes the gift from stock
 * once the cuts reach its price. No state is stored on the drive here: stateOf works it out from
 * cuts, stock and time, and both the writes and the pages rely on it.
 */
import { city } from '../../city'
import { cut, cutOf, startDrive, type Drive, type FreeGift } from '../../city/gifts'
import { rounded } from '../../city/money'
import { minute, second } from '../../city/time'
import { share } from '../../links'
import { newHouseItem } from '../../rows'
import { done, refused, type Ask } from '../../script'
import { reach } from '../../shared/campaign'

const page = '/pagesG/my/jifen_free'
/**
 * detail(7) ends in ?id=7 and detail(7, 12) in ?id=7&kid=12; the kid lets a friend open that very
 * drive.
 */
const detail = (giftId: number, driveId = 0) => `${page}_detail?id=${giftId}${driveId ? `&kid=${driveId}` : ''}`

const freeGift = ({ id, name, thumb, tips, tags }: FreeGift) => ({ id, name, thumb, tips, tags })

const stateOf = (drive: Drive) => {
  const gift = city.freeGifts.must(drive.giftId)
  // The order matters. Success comes first, so a finished drive stays won when its gift runs out
  // or its time passes. Of the unfinished ones, an empty stock outranks an expired time.
  return cutOf(drive) >= gift.price ? 'success' : !gift.left ? 'kcover' : drive.ends < Date.now() ? 'expire' : 'have'
}

function progress(drive: Drive) {
  const { price } = city.freeGifts.must(drive.giftId)
  // Rounded down so that an unfinished drive doesn't show 100: 98.5 cut from 99 gives 99 percent,
  // with 1 left.
  const cutPercent = Math.floor(cutOf(drive) / price * 100)
  return { haveCut: cutOf(drive), syCut: rounded(price - cutOf(drive)), cutPercent, syPercent: 100 - cutPercent, expireTime: second(drive.ends) }
}

const shareOf = (gift: FreeGift, driveId = 0) => ({ ...share(detail(gift.id, driveId), `帮我砍一刀，${gift.name}免费拿`, '点一下就能帮我，你也可以免费拿', gift.thumb), mini: true })

export const jifen_free_base = () => ({ data: {
  topimg: '', title: '助力免费拿', titleDesc: '好礼0元拿', titleTips: '选一件喜欢的礼品，请好友帮忙砍到0元',
  share: { ...share(page, '好礼免费拿', '喊上好友，一起砍到0元'), mini: true },
} })

export const jifen_free = (ask: Ask) => ask.page(city.freeGifts.rows, freeGift)

/**
 * find stops at the first match, so this is the newest drive as long as the table holds newer rows
 * first. A visitor's undefined id matches no user's drive.
 */
const latest = (giftId: number, userId?: number) => city.drives.rows.find(drive => drive.giftId === giftId && drive.userId === userId)

export function jifen_free_info(ask: Ask) {
  const gift = city.freeGifts.get(ask.number('id'))
  if (!gift) return refused('礼品不存在或已下架')
  const shared = city.drives.get(ask.number('kid'))
  // A kid in the request must belong to this gift; otherwise the page shows no drive, without
  // falling back to the viewer's own. With no kid, the viewer's latest drive is used.
  const drive = ask.number('kid') ? (shared?.giftId === gift.id ? shared : undefined) : latest(gift.id, ask.user?.id)
  const owner = city.users.get(drive?.userId ?? 0)
  const project = city.projects.get(gift.projectId ?? 0)
  const { name, thumb, tags, price, left } = gift
  // Without a drive the page shows noHave, the full price still to cut, and treats the viewer as
  // the owner, who may start one.
  return done('', {
    data: {
      topimg: '',
      topbg: 'margin-top:-200upx;',
      title: '助力免费拿',
      tabtype: 1,
      name,
      thumb,
      tags,
      financial: price,
      headimg: owner?.headimg ?? '',
      nickname: owner?.nickname ?? '',
      kanjia: drive ? stateOf(drive) : 'noHave',
      user: !drive || drive.userId === ask.user?.id ? 'isme' : 'nome',
      kucun: left ? 'have' : 'over',
      kid: drive?.id ?? 0,
      ...(drive ? progress(drive) : { haveCut: 0, syCut: price, cutPercent: 0, syPercent: 100, expireTime: '' }),
      house: project && { ...newHouseItem(project), distText: newHouseItem(project).disttext, phone: reach(project).phone },
      rules: {
        content:
          '<p>1、每件礼品的助力有效期为3天，期间砍到0元即可免费领取。</p><p>2、每位好友对同一次助力只能帮砍一刀。</p><p>3、砍成后请在30天内到Veranto门店出示手机号领取，先到先得。</p>',
        url: '',
        opentype: 'navigate',
      },
      other: city.freeGifts
        .where(other => other.id !== gift.id && other.left > 0)
        .slice(0, 4)
        .map(freeGift),
      share: shareOf(gift, drive?.id),
    },
  })
}

/**
 * An unknown kid gives an empty list instead of a refusal.
 */
export const jifen_free_log = (ask: Ask) => ask.page(city.drives.get(ask.number('kid'))?.cuts ?? [], ({ userId, money, time }) => {
  const { headimg, nickname } = city.users.must(userId)
  return { headimg, nickname, create_time: minute(time), tags: `砍掉${money}元` }
}, 5)

/**
 * Must run right after a cut. freeCut lets in only drives that are still open, so a drive reaches
 * success there once and takes one gift from stock.
 */
const settle = (drive: Drive) => {
  if (stateOf(drive) === 'success') city.freeGifts.must(drive.giftId).left--
}

export function freeShare({ member, number }: Ask) {
  const gift = city.freeGifts.get(number('fid'))
  if (!gift) return refused('礼品不存在或已下架')
  const running = latest(gift.id, member.id)
  // Asked before the stock, so that somebody who won the last gift hears of the success and not
  // that it is sold out.
  if (running && stateOf(running) === 'success') return refused('该礼品已经助力成功，换个礼品吧')
  if (!gift.left) return refused('该礼品已被抢完了,去看看别的礼品吧')
  // Success and an empty stock are already ruled out, so a running drive is either open or
  // expired. An open one is kept with its cuts; an expired one gives way to a new drive.
  const goesOn = running && stateOf(running) === 'have'
  const drive = goesOn ? running : startDrive(member.id, gift.id)
  return done(goesOn ? '分享成功，快去提醒好友帮忙助力' : `分享成功，已为您先砍掉${cutOf(drive)}元`, { kid: drive.id, ...progress(drive), share: shareOf(gift, drive.id) })
}

export function freeCut({ member, number }: Ask) {
  const drive = city.drives.get(number('kid'))
  // These checks come before cut, which changes the drive: it must be open, belong to somebody
  // else and have no cut by this member.
  if (!drive || stateOf(drive) !== 'have') return refused('该助力已结束')
  if (drive.userId === member.id) return refused('不能给自己助力，快去分享给好友吧')
  if (drive.cuts.some(({ userId }) => userId === member.id)) return refused('您已经帮好友助力过了')
  const money = cut(drive, member.id)
  // The stock has to be settled after the cut is added, because stateOf counts the cuts.
  settle(drive)
  return done('助力成功', { helpInfo: { headimg: member.headimg, cut: money }, ...progress(drive) })
}

/**
 * Has an entry for each result of stateOf; a new state there needs its words here, or myFreeList
 * fails on the lookup.
 */
const words = { have: ['green', '助力中'], success: ['orange', '已砍成'], expire: ['grey', '已过期'], kcover: ['grey', '已抢完'] } as const

export const myFreeList = (ask: Ask) => ask.page(city.drives.where(({ userId }) => userId === ask.user?.id), drive => {
  const { name, thumb, tags, price } = city.freeGifts.must(drive.giftId)
  const state = stateOf(drive)
  const { haveCut, syCut, cutPercent } = progress(drive)
  return {
    statusState: words[state][0],
    statusText: words[state][1],
    url: detail(drive.giftId, drive.id),
    thumb,
    name,
    tags,
    financial: price,
    expire_time: state === 'have' ? minute(drive.ends) : '',
    haveCut,
    syCut,
    cutPercent,
  }
})
