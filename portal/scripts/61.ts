/*
 * Runs a children's contest in which entrants are voted for by likes. A fixed cast of entries is
 * built at load, and later sign-ups join the same table, so listing, ranking and detail read one
 * set of rows. Votes are not stored on an entry but counted from city.likes whenever they are
 * shown. Signing up takes two uploads in order: the video first, which yields an id, then the
 * picture with the form, which names that id as vid.
 */
import { city } from '../city'
import { filmOf } from '../city/films'
import { Table } from '../city/table'
import { daysAgo, second } from '../city/time'
import { share } from '../links'
import { photo } from '../photo'
import { done, Refusal, refused, script, type Ask } from '../script'
import { addOnce, sentBefore } from '../shared/sentBefore'

const at = (page: string) => `/pagesE/activity/61/${page}`
const passedOn = (page: string, title: string) => share(at(page), title, '看小朋友讲自己的家，为TA点个赞')
const banner = (words: string) => photo('festival', 61, { w: 750, h: 420, text: words })

interface Entry { userId: number; phone: string; username: string; school: string; photo: string; film: { thumb: string; video: string } }

/** Odd ids are girls, as their pictures show. */
const names = [
  '王乐言',
  '李沐晴',
  '张梓轩',
  '刘书瑶',
  '陈嘉树',
  '杨可欣',
  '黄奕辰',
  '赵安然',
  '周知行',
  '吴语桐',
  '徐景行',
  '孙若溪',
  '马思齐',
  '朱星妍',
  '胡一帆',
  '郭心怡',
  '何沐阳',
  '高诗雅',
  '林子墨',
  '罗小满',
  '郑浩宇',
  '梁悦宁',
  '谢承希',
  '宋米朵',
]
/**
 * Ids must start at 302, since the loop below works out each id for its pictures and film before
 * the row is added, and numberOf and votes build on the same range.
 */
const entries = new Table<Entry>(302)
/** How many children take part. */
export const entered = () => entries.rows.length
/**
 * The number shown to people: 302 becomes 1, 325 becomes 24, and the next sign-up, 326, becomes
 * 25.
 */
const numberOf = ({ id }: { id: number }) => id - 301
const schools = city.schools.where(({ kind }) => kind === '小学')
// The order of names decides ids and so pictures. Schools are dealt out in turn; with no primary
// school the index is NaN, the lookup gives undefined and the school stays empty.
for (const [index, username] of names.entries()) {
  const id = 302 + index
  entries.add({
    userId: 0,
    phone: '',
    username,
    school: schools[index % schools.length]?.name ?? '',
    photo: photo('child', id),
    film: { thumb: photo('clip', id, { w: 640, h: 400, text: `${username}带你看我家` }), video: filmOf(id).video },
  })
}

/**
 * Uploaded videos that a sign-up can refer to. The entry copies thumb and video, so removing a
 * film later leaves the entry whole.
 */
const films = new Table<{ userId: number; thumb: string; video: string }>(301001)

/**
 * The built-in entries, up to 325, get a steady starting figure from 20 to 179: for 302, 2391538 %
 * 160 is 18, plus 20 makes 38. Later sign-ups start from 0.
 */
const votes = ({ id }: { id: number }) => city.likes.count('61', id, id > 325 ? 0 : id * 7919 % 160 + 20)
/**
 * Sorts a copy, since sort works in place and would reorder the table's own rows. Equal votes keep
 * table order.
 */
const ranking = () => [...entries.rows].sort((a, b) => votes(b) - votes(a))
const entryItem = (entry: Entry & { id: number }) => ({
  id: entry.id,
  url: `${at('detail')}?id=${entry.id}`,
  photo: entry.photo,
  username: entry.username,
  num: numberOf(entry),
  vcount: votes(entry),
})

function info(ask: Ask) {
  const entry = entries.get(ask.number('id'))
  if (!entry) throw new Refusal('没有找到这位选手')
  // Here photo is the entry's picture and hides the imported function; banner still uses the
  // import. The rank below is found by identity, so entry must be the very object held in rows.
  const { username, school: company, photo, film } = entry
  return {
    haveLogin: 'true',
    topimg: banner('小小讲房人|为喜欢的小朋友点赞'),
    info: { username, company, photo, ...film, num: numberOf(entry), paihang: ranking().indexOf(entry) + 1, vcount: votes(entry) },
    share: { ...passedOn(`detail?id=${entry.id}`, `我是${numberOf(entry)}号${username}，请为我点赞`), img: photo },
  }
}

function save61(ask: Ask) {
  const film = films.get(ask.number('vid'))
  const [username, phone, school] = [ask.text('username'), ask.text('phone'), ask.text('school')]
  if (!ask.file?.type.startsWith('image/') || !film || !username || !school) return refused('报名资料不完整')
  // A request that is sent again would find its own entry under this phone, so sentBefore lets it
  // through to addOnce instead of refusing it.
  if (!sentBefore(ask, entries.rows) && entries.rows.some(entry => entry.phone === phone)) return refused('该手机号已经报过名了')
  const entry = addOnce(ask, entries, {
    userId: ask.user?.id ?? 0, phone, username, school,
    photo: ask.file.url, film: { thumb: film.thumb, video: film.video },
  })
  return done(`报名成功，您的编号是${numberOf(entry)}号`)
}

export default script({
  read: {
    index: ask => {
      const { keys } = ask
      // An empty search matches every name. A number must match in full: "2" finds number 2, not
      // 12 or 20.
      const found = entries.where(entry => entry.username.includes(keys) || String(numberOf(entry)) === keys)
      return {
        haveLogin: 'true',
        title: '六一少儿风采大赛',
        topimg: [banner('六一少儿风采大赛|小小讲房人，带你看我家')],
        overtime: second(daysAgo(-9, 18)),
        share: passedOn('home', '六一少儿风采大赛'),
        joinUserTotal: entered(),
        voteTotal: entries.rows.reduce((sum, entry) => sum + votes(entry), 0),
        visitTotal: 26480,
        ...ask.page(found, entryItem),
      }
    },
    // The first three places get a colour, the other rows an empty string.
    rank: () => ({
      topimg: banner('谁最受欢迎|每小时更新一次'),
      intro: '按获赞数排名，前10名可获得奖品。',
      share: passedOn('rank', '六一少儿风采大赛排行榜'),
      list: ranking()
        .slice(0, 20)
        .map((entry, index) => ({ ...entryItem(entry), color: ['#e8432e', '#f0781a', '#e0a100'][index] ?? '' })),
    }),
    rule: () => ({
      topimg: banner('公平参赛|真实点赞，不刷票'),
      intro: '让孩子当一回小小讲房人，用自己的话介绍自己的家。',
      data: [
        '参赛者为4至12岁的小朋友，由家长代为报名。',
        '上传一张形象照和一段3分钟以内的MP4视频，视频内容为介绍自己的家或小区。',
        '每个账号为同一位选手只能点赞一次，刷票将取消参赛资格。',
        '活动结束后三个工作日内，工作人员电话联系获奖家庭。',
      ],
      share: passedOn('rule', '六一少儿风采大赛规则'),
    }),
    award: () => ({
      topimg: banner('人人有礼|好礼送给每个孩子'),
      intro: '',
      data: [
        '一等奖（1名）',
        '儿童自行车一辆和荣誉证书',
        '二等奖（3名）',
        '积木套装一份和荣誉证书',
        '三等奖（6名）',
        '绘本礼盒一份和荣誉证书',
        '参与奖',
        '所有参赛的小朋友都能得到一份文具',
      ],
      share: passedOn('award', '六一少儿风采大赛奖品'),
    }),
    info,
    bminfo: () => ({
      title: '报名',
      topimg: banner('我要报名|小小讲房人等你来'),
      videoTitle: '请上传1个3分钟以内的短视频',
      videoSizeLimit: 150,
      share: passedOn('bm', '六一少儿风采大赛报名'),
    }),
  },
  write: {
    doSupport: ask => {
      const id = ask.number('id')
      if (!entries.get(id)) return refused('没有找到这位选手')
      // One like for each member and entry; a second is refused, not counted.
      if (city.likes.has(ask.member.id, '61', id)) return refused('您已经为TA点过赞了')
      city.likes.set(ask.member.id, '61', id)
      return done('谢谢支持!')
    },
    delVideo: ask => {
      const film = films.get(ask.number('id'))
      if (film && film.userId !== (ask.user?.id ?? 0)) return refused('没有找到这段视频')
      // Whoever got no answer deletes it again.
      if (film) films.remove(film.id)
      return done('视频已删除')
    },
  },
  upload: {
    uploadVideo: ask => {
      if (!ask.file?.type.startsWith('video/')) return refused('没有收到视频')
      // The row is added with an empty thumb because its picture is keyed by the id that add hands
      // out.
      const film = films.add({ userId: ask.user?.id ?? 0, thumb: '', video: ask.file.url })
      film.thumb = photo('clip', film.id, { w: 640, h: 400, text: '参赛视频' })
      return done('视频上传成功', { id: film.id, thumb: film.thumb, video: film.video })
    },
    save61,
  },
})
