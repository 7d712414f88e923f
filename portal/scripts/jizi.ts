/*
 * Runs a game in which users draw the characters of a phrase and win a gift once they hold them
 * all. How many draws a user has left is not stored: left works it out from the bonuses in chances
 * and the entries in drawn. The draw that completes the phrase takes one gift from game.left and
 * adds a row to collected. That row then bars the user from further draws, backs the ticket and
 * carries the flag for a gift handed over.
 */
import { city } from '../city'
import { filmOf } from '../city/films'
import { characters, chances, collected, collectings } from '../city/jizi'
import { consultantsOf } from '../city/people'
import { ago, day, isToday, second } from '../city/time'
import { RESIDENT } from '../city/users'
import { link, share } from '../links'
import { photo } from '../photo'
import { badgeOf } from '../rows'
import { done, Refusal, refused, script, type Ask } from '../script'
import { projectBehind } from '../shared/campaign'
import { madeBy, sentBefore } from '../shared/sentBefore'
import { take } from '../shared/take'

const page = '/pagesI/jizi/home'
/** Every user begins with these, and each share and each friend who comes by it brings more. */
const START = 3
const MORE = 2
const DRAWS = 'jizi'

/**
 * Requests name the game by id or by jid, and id wins when it is not 0. An unknown game ends the
 * request here, while home looks the game up itself and answers with an empty object.
 */
const gameOf = (ask: Ask) => {
  const game = collectings.get(ask.number('id') || ask.number('jid'))
  if (!game) throw new Refusal('活动不存在')
  return game
}
type Game = ReturnType<typeof gameOf>

const cardsOf = (game: Game, userId: number) => characters.where(one => one.gameId === game.id && one.userId === userId)
const ticketOf = (game: Game, userId: number) => collected.rows.find(one => one.gameId === game.id && one.userId === userId)
/**
 * Starts from 3, adds each bonus row's count and takes off one for each entry in drawn. With one
 * share and one friend's visit that is 3 + 2 + 2 = 7, and after four draws 3 are left. User 0, a
 * visitor who isn't signed in, gets 0.
 */
const left = (game: Game, userId: number) =>
  userId
    ? START
      + chances.where(one => one.gameId === game.id && one.userId === userId).reduce((sum, { count }) => sum + count, 0)
      - drawn.filter(one => one === `${game.id} ${userId}`).length
    : 0
/** Who has drawn, draw by draw. */
const drawn: string[] = []

/**
 * The empty string means that the game is running, so callers can treat any other state as a
 * reason to refuse. The dates are tested before the stock: a game that is over says 'end' even
 * when no gift is left.
 */
const stateOf = ({ from, until, left }: Game) => from > Date.now() ? 'nostart' : until < Date.now() ? 'end' : left ? '' : 'giftno'

/** A project stands behind each game. */
const projectOf = (game: Game) => city.projects.must(100 + game.id)

/**
 * The by field tells the two kinds of bonus apart: a friend's visit carries the friend's id, a
 * user's own share the user's.
 */
const help = (game: Game, userId: number, by: number) => chances.add({ gameId: game.id, userId, count: MORE, by, time: Date.now() })

function home(ask: Ask) {
  const game = collectings.get(ask.number('id'))
  if (!game) return {}
  const userId = ask.user?.id ?? 0
  const friend = city.users.get(ask.number('suid'))
  // A friend's visit helps whoever has sent the link, once.
  const hasHelped = chances.where(one => one.gameId === game.id && one.userId === friend?.id && one.by === userId).length
  // Although home is registered as a read, it can add a row here. A visitor without an account, an
  // unknown suid and users who open their own link bring nothing, and a reload finds the row of
  // the first visit.
  if (friend && userId && friend.id !== userId && !hasHelped) help(game, friend.id, userId)
  const winners = collected.where(({ gameId }) => gameId === game.id).map(({ userId, time }) => ({ user: city.users.must(userId), time }))
  const rows = winners.map(({ user, time }) => ({ headimg: user.headimg, nickname: user.nickname, desc: `${ago(time)}集齐` }))
  const own = cardsOf(game, userId)
  const film = city.videos.rows.find(({ projectId }) => projectId === projectOf(game).id)
  return {
    statusbarbg: '#d9452b',
    pagebg: '#ffe9d6',
    title: game.name,
    name: game.name,
    topimg: photo('tool', 'redPacket', { w: 750, h: 350, text: `${game.name} 集齐“${game.phrase}”得${game.gift}` }),
    botimg: '',
    popbg: '',
    endtime: second(game.until),
    stating: stateOf(game),
    success: Boolean(ticketOf(game, userId)),
    lotterycount: left(game, userId),
    sharelotteryadd: MORE,
    words: [...game.phrase].map(value => ({ type: 'word', value, have: own.filter(one => one.value === value).length })),
    successUser: winners.length,
    remainGift: game.left,
    successPercent: Math.round((winners.length / (winners.length + game.left)) * 100),
    refreshauto: true,
    refreshtime: 20,
    share: {
      ...share(`${page}?id=${game.id}`, `帮我集齐“${game.phrase}”`, `集齐就能领${game.gift}`),
      helpurl: `/share${page}?id=${game.id}&suid=${userId}`,
      wxapp: 1,
    },
    showdata: true,
    userfield: '参与人数',
    usercount: 1260 + new Set(characters.rows.map(one => one.userId)).size,
    sharefield: '分享人次',
    sharecount: 3480 + chances.rows.length,
    hitsfield: '总访问量',
    hits: 15260 + drawn.length,
    successMsg: rows.map(({ headimg, nickname, desc }) => ({ headimg, text: `${nickname}${desc}` })),
    msgList: [rows.slice(0, 3), rows.slice(3, 6)].filter(({ length }) => length),
    interval: 3000,
    duration: 500,
    rules: `<p>1、每位用户有${START}次抽字机会，分享和好友助力都会增加次数。</p><p>2、集齐“${game.phrase}”即可获得${game.gift}一份，数量有限，先到先得。</p><p>3、凭核销码到${projectOf(game).name}售楼处领取，截止${day(game.collectUntil)}。</p>`,
    saleCard: city.coupons
      .where(({ projectId }) => projectId === projectOf(game).id)
      .slice(0, 2)
      .map(({ id, title, amount, until }) => ({ id, prefix: '¥', mtext: amount, time_desc: title, desc: `${day(until)}前有效` })),
    house: projectBehind(projectOf(game)),
    consultantList: consultantsOf(projectOf(game).id)
      .slice(0, 2)
      .map(({ id, userId }) => {
        const user = city.users.must(userId)
        return {
          id,
          uid: userId,
          homeurl: link.consultant(userId),
          headimg: user.headimg,
          rzico: badgeOf(user),
          nickname: user.nickname,
          showchat: true,
          phone: user.phone,
        }
      }),
    ...(film && { video_thumb: film.thumb, video_url: filmOf(film.id).video }),
    editorInfo: {
      show: true,
      img: '/static/img/logoc.png',
      name: '活动小编',
      desc: '加群一起换字卡',
      btn: '加小编',
      title: '集字交流群',
      code: photo('qr', 'jizi-group', { text: 'https://veranto.example/jizi' }),
      wxid: '',
    },
  }
}

/** A character that the user lacks comes every other time, so that the phrase is within reach. */
function getWord(ask: Ask) {
  const game = gameOf(ask)
  const { id: userId } = ask.member
  // A winner holds the whole phrase, so this check also keeps missing from being empty further
  // down. It covers the stock as well, so game.left is not 0 when a gift is taken.
  if (stateOf(game) || ticketOf(game, userId)) return refused('活动未进行或您已集齐')
  if (left(game, userId) < 1) return refused('抽奖次数已用完,去求助好友吧!')
  const own = new Set(cardsOf(game, userId).map(({ value }) => value))
  const missing = [...game.phrase].filter(value => !own.has(value))
  drawn.push(`${game.id} ${userId}`)
  const turn = drawn.length
  // The turn counts the draws of all users in all games. An odd turn picks from what is missing:
  // with three missing, turn 5 gives index 5 % 3 = 2. An even turn repeats a character already
  // held. On a first draw own is empty, the index is NaN, and the fallback gives the first missing
  // character.
  const value = (turn % 2 ? missing[turn % missing.length] : [...own][turn % own.size]) ?? missing[0]!
  characters.add({ gameId: game.id, userId, value })
  const count = { lotterycount: left(game, userId), win: { winvalue: value } }
  // Here missing is still the list from before the draw, so the phrase is complete only if it held
  // one character and that one was drawn.
  if (missing.length > 1 || missing[0] !== value) return done('', count)
  game.left--
  collected.add({ gameId: game.id, userId, time: Date.now(), handedOut: false })
  return { status: 'win', message: `恭喜您集齐“${game.phrase}”，获得${game.gift}！`, ...count }
}

/**
 * A share brings its bonus once a day for each game. Sharing again on the same day is no error: it
 * adds nothing and answers with the unchanged count.
 */
function shareHelp(ask: Ask) {
  const game = gameOf(ask)
  const { id } = ask.member
  if (!chances.where(one => one.gameId === game.id && one.userId === id && one.by === id && isToday(one.time)).length) help(game, id, id)
  return done('', { lotterycount: left(game, id) })
}

/** A winner's ticket. */
function ticket(ask: Ask) {
  const game = gameOf(ask)
  const userId = ask.number('uid')
  const own = ticketOf(game, userId)
  if (!own) return refused('没有查询到中奖信息')
  const project = projectOf(game)
  return {
    ...done(''),
    name: game.name,
    giftname: game.gift,
    times: `${day(game.from)} 至 ${day(game.until)}`,
    hxtimes: `${day(game.collectUntil)}前`,
    hxaddress: `${project.name}售楼处`,
    hxdesc: '到店出示核销码，由工作人员扫码后领取。',
    code: photo('qr', `${DRAWS}-${own.id}`, { text: `[tandu]app|${encodeURIComponent(`/pagesI/jizi/hexiao?id=${game.id}&ac=hexiao&hxuid=${userId}`)}` }),
    hexiaohave: own.handedOut,
    hexiaoexpire: game.collectUntil < Date.now(),
  }
}

function hexiao(ask: Ask) {
  const own = ticketOf(gameOf(ask), ask.number('hxuid'))
  // An acuid that matches no user counts as a resident. This answer comes before the one about a
  // missing ticket, so residents get the same refusal either way.
  if ((city.users.get(ask.number('acuid'))?.group ?? RESIDENT) === RESIDENT) return refused('您没有核销权限')
  if (!own) return refused('没有查询到中奖信息')
  // Whoever got no answer scans it again, and has to know whose doing it was.
  if (own.handedOut) return refused(sentBefore(ask, [own]) ? '该奖品刚刚已由您核销' : '该奖品已核销，请勿重复操作')
  madeBy(ask, own).handedOut = true
  return done('核销成功')
}

/**
 * The name hexiao stands for two functions: as a read it shows the winner's ticket, as a write it
 * hands the gift over.
 */
export default script({
  read: { home, infos: ask => ({ lotterycount: left(gameOf(ask), ask.number('uid')) }), hexiao: ticket },
  write: { getWord, shareHelp, hexiao, getCard: ask => take(ask, 'card', city.coupons.get(ask.number('card_id')), '领取成功，到访时向置业顾问出示即可') },
})
