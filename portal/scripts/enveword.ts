/*
 * Runs red envelopes that are won by reading a phrase aloud. The envelopes are built once when the
 * module loads, and the claims table holds who took which, so the handlers share both. An upload
 * creates a claim, which is either credited at once or waits until enough friends have called
 * doHelp. The detail, list and help pages read the same claims to show how far each one has come.
 * A claim's paid flag and the credit to its owner must change together.
 */
import { city } from '../city'
import { credit } from '../city/assets'
import { reviewClips } from '../city/clips'
import { Table } from '../city/table'
import { DAY, day, daysAgo, minute } from '../city/time'
import { link, share } from '../links'
import { photo } from '../photo'
import { done, Refusal, refused, script, type Ask } from '../script'
import { projectBehind, wordEnvelopes } from '../shared/campaign'

const at = (page: string, id: number) => `/pagesI/enveword/${page}?id=${id}`
/**
 * In seconds. The upload refuses what is below it, so a duration of exactly 2 passes.
 */
const SHORT = 2
/**
 * Friends that a claim needs before it pays. The help page draws as many places, and doHelp
 * compares the length of helpers with it.
 */
const HELPERS = 2

/** Projects that give red envelopes to whoever says their phrase. The second hasn't begun, the third is over, and one has nothing else to show. */
const envelopes = wordEnvelopes().map(({ hname }, index) => {
  // The name must match a project exactly, since project is used further down without a check.
  const project = city.projects.rows.find(({ name }) => name === hname)!
  // Phrases go round by position: the fifth envelope has index 4, and 4 % 3 picks the second
  // phrase. The voice page splits the word at its full-width comma, so a phrase with such a comma
  // would give more parts.
  const phrase = ['选对房子过好日子', '家在好山好水间', '好房不用等'][index % 3] ?? ''
  return {
    id: index + 1,
    project,
    word: `${hname}，${phrase}`,
    state: index === 1 ? 'nostart' : index === 2 ? 'end' : '',
    bare: index === 4,
    needsHelp: index % 2 === 1,
    money: [1.88, 3.66, 0.88, 2.68][index % 4] ?? 1,
  }
})
type Envelope = typeof envelopes[number]

/**
 * One row for each user and envelope, kept so by the check in uploadVoice. The money is copied
 * from the envelope, and helpers holds user ids in the order in which they helped.
 */
const claims = new Table<{
  envelopeId: number
  userId: number
  money: number
  voice: string
  seconds: number
  time: number
  helpers: number[]
  paid: boolean
}>(200001)
// Fills the table with earlier claims, except for the envelope that hasn't begun. Envelope 1 gets
// 6 + 1 % 8 = 7 of them, from users 8 to 14. At most 13 turns run over 18 possible users, so
// nobody claims the same envelope twice, and users 1 to 4 start without claims.
for (const { id, money, state } of envelopes) for (let turn = 0; turn < (state === 'nostart' ? 0 : 6 + id % 8); turn++) {
  const { url, seconds } = reviewClips[(id + turn) % reviewClips.length]!
  claims.add({
    envelopeId: id, userId: 5 + (id * 3 + turn) % 18, money, voice: url, seconds: Math.min(6, seconds),
    time: daysAgo(7 - turn % 7, 9 + turn, id * 3), helpers: [4, 6], paid: true,
  })
}

/**
 * Throws for an unknown id, so callers can use the result without a check. The detail page does
 * its own search instead, because it answers such an id with an empty object.
 */
const envelopeOf = (id: number) => {
  const found = envelopes.find(one => one.id === id)
  if (!found) throw new Refusal('活动不存在')
  return found
}
/**
 * Finds a claim whether it is paid or still waiting. A uid of 0 matches none of the rows, which
 * gives guests no claim.
 */
const ownClaim = (envelope: Envelope, userId: number) => claims.rows.find(claim => claim.envelopeId === envelope.id && claim.userId === userId)
const banner = ({ project }: Envelope) => [photo('tool', 'redPacket', { w: 750, h: 350, text: `${project.name} 读口令，抢红包` })]
const passedOn = (page: string, id: number, { project }: Envelope) => ({ ...share(at(page, id), `读出口令，抢${project.name}红包`, '红包数量有限，先到先得'), wxapp: 1 })

function enveword_detail(ask: Ask) {
  const envelope = envelopes.find(({ id }) => id === ask.number('id'))
  if (!envelope) return {}
  const { id, project, word, state, bare, needsHelp } = envelope
  // Without a claim, joinid becomes 0 while joinurl and jointext stay undefined. With one, the
  // link leads to the help page if the envelope needs friends, and otherwise to the wallet.
  const own = ownClaim(envelope, ask.number('uid'))
  // The dates follow the state: an envelope that hasn't begun starts in two days, one that is over
  // ended yesterday, and the others run from a week ago until nine days from now. A bare envelope
  // leaves out the advertisement and the house altogether.
  return {
    title: '口令红包',
    banner: banner(envelope),
    usercount: 320 + claims.where(({ envelopeId }) => envelopeId === id).length,
    sharecount: 180 + id * 7,
    hits: 2600 + id * 91,
    start_time: day(state === 'nostart' ? Date.now() + 2 * DAY : daysAgo(7)),
    end_time: day(state === 'end' ? daysAgo(1) : Date.now() + 9 * DAY),
    envelogo: '/static/img/logoc.png',
    envename: `${project.name}的红包`,
    word,
    fontsize: 40,
    stating: state,
    joinid: own?.id ?? 0,
    joinurl: own && (needsHelp ? at('help', own.id) : '/pagesF/my/my_wallet'),
    jointext: own && (own.paid ? '红包已到账，去看看' : '还差好友助力，去邀请'),
    kaiimg: '/static/img/enveword/kai_ico.png',
    ...(bare
      ? {}
      : {
          adtitle: project.name,
          adslides: [1, 2, 3].map(part => ({ img: photo('facade', `${project.id}-${part}`, { w: 690, h: 388 }), url: link.project(project.id) })),
          house: projectBehind(project),
        }),
    rules: `<p>1、长按按钮，用普通话读出口令，识别成功即可获得现金红包。</p><p>2、${needsHelp ? '需要两位好友助力后到账' : '红包即时存入账户余额'}，每人限领一个。</p>`,
    share: passedOn('detail', id, envelope),
  }
}

/**
 * Claims that still wait for helpers stay out of the list until doHelp marks them as paid.
 */
const enveword_get = (ask: Ask) =>
  ask.page(
    claims.where(({ envelopeId, paid }) => paid && envelopeId === ask.number('id')),
    ({ userId, money, voice, seconds, time }) => {
      const { headimg, nickname } = city.users.must(userId)
      return { headimg, nickname, money, voice, duration: `${seconds}"`, create_time: minute(time) }
    },
  )

/** Nobody here understands what is said: who speaks long enough has said it. */
function uploadVoice(ask: Ask) {
  const envelope = envelopeOf(ask.number('ewid'))
  const { id: userId } = ask.member
  // The state is empty only while the envelope runs, so this stops both the one that hasn't begun
  // and the one that is over.
  if (envelope.state) return refused('活动未进行')
  // An earlier claim is looked up before the recording is judged. A repeated request therefore
  // gets its old claim back even if the new recording is too short, and no second row is added.
  const own = ownClaim(envelope, userId)
  // Whoever got no answer wouldn't find the way to the friends who help.
  if (own && !own.paid) return done('恭喜您获得语音红包', { money: own.money, helpid: own.id, needhelp: true })
  if (own) return refused('您已经领过这个红包了')
  if (!ask.file || ask.number('duration') < SHORT) return refused('没有听清，请再读一遍口令')
  const { id, money, needsHelp, project } = envelope
  // The claim starts as paid exactly when no help is needed, which matches the credit right after
  // it. Otherwise the credit is left to doHelp.
  const claim = claims.add({
    envelopeId: id,
    userId,
    money,
    voice: ask.file.url,
    seconds: Math.round(ask.number('duration')),
    time: Date.now(),
    helpers: [],
    paid: !needsHelp,
  })
  if (!needsHelp) credit(userId, money, `${project.name}口令红包`, { label: '红包' })
  return done('恭喜您获得语音红包', { money, helpid: claim.id, needhelp: needsHelp })
}

function enveword_help(ask: Ask) {
  const claim = claims.get(ask.number('id'))
  if (!claim) return refused('红包不存在或已过期')
  const envelope = envelopeOf(claim.envelopeId)
  const { headimg, nickname } = city.users.must(claim.userId)
  // The viewer may be a guest, as uid is only compared with the owner and the helpers. Helping
  // itself goes through ask.member in doHelp.
  const uid = ask.number('uid')
  return {
    ...done(''),
    title: '红包助力',
    banner: banner(envelope),
    user: { headimg, nickname, title: `${nickname}的红包` },
    myself: claim.userId === uid,
    money: claim.money,
    helpcount: claim.helpers.length,
    helpuser: Array.from({ length: HELPERS }, (_, index) => {
      // The list has HELPERS places whatever the claim holds. With one helper, the first place
      // shows that friend; the second looks up user 0 and falls back to the waiting picture.
      const friend = city.users.get(claim.helpers[index] ?? 0)
      return friend ? { help: true, headimg: friend.headimg, nickname: friend.nickname } : { help: false, headimg: '/static/my/user.png', nickname: '等待助力' }
    }),
    helptext: `再邀请${HELPERS - claim.helpers.length}位好友助力，红包就到账`,
    pay_status: claim.paid ? 'success' : '',
    successtips: '红包已存入账户余额',
    ishelp: claim.helpers.includes(uid),
    end: envelope.state === 'end',
    ewid: envelope.id,
    share: passedOn('help', claim.id, envelope),
  }
}

function doHelp(ask: Ask) {
  const claim = claims.get(ask.number('id'))
  const { id } = ask.member
  // Help stops once the envelope is over, even for a claim that was made in time.
  if (!claim || envelopeOf(claim.envelopeId).state === 'end') return refused('红包不存在或已过期')
  if (claim.userId === id) return refused('不能给自己助力')
  if (claim.helpers.includes(id)) return refused('您已经助力过了')
  // Together with the exact comparison below, this lets the credit happen once for a claim: the
  // second friend brings the length to 2 and pays, and a third is refused before anything changes.
  if (claim.helpers.length >= HELPERS) return refused('助力人数已满')
  claim.helpers.push(id)
  // The money goes to the owner of the claim and not to the friend who helps. It is the amount
  // stored in the claim.
  if (claim.helpers.length === HELPERS) {
    claim.paid = true
    credit(claim.userId, claim.money, `${envelopeOf(claim.envelopeId).project.name}口令红包`, { label: '红包' })
  }
  return done('助力成功')
}

export default script({
  read: {
    enveword_detail, enveword_get, enveword_help,
    // Gives the phrase whole and in its parts, the project's name first.
    enveword_voice: ask => {
      const envelope = envelopeOf(ask.number('id'))
      return { title: '口令红包', banner: banner(envelope), word: envelope.word, words: envelope.word.split('，'), share: passedOn('detail', envelope.id, envelope) }
    },
  },
  write: { doHelp, setShare: () => done('') },
  upload: { uploadVoice },
})
