/*
 * Delivers the films and posts that a viewer swipes through, a few at a time. swDetails picks
 * project videos or user posts, slice finds the place in that list, and ofProject or ofUser turns
 * each row into one common shape with author, project card, counts and rewards. The headings that
 * the board and the upload use are defined here too, as is the counting of plays.
 */
import { city } from '../../city'
import { claimedToday } from '../../city/activity'
import { filmOf } from '../../city/films'
import type { Post, Video } from '../../city/media'
import { consultantOf, consultantsOf } from '../../city/people'
import { ago } from '../../city/time'
import { RESIDENT, professions } from '../../city/users'
import { homeOf, link, share } from '../../links'
import { chatAbout } from '../../rows/people'
import { done, type Ask } from '../../script'
import { commentTotal } from '../../shared/comments'
import { takesPart } from '../../shared/contest'
import { envelope } from '../../shared/envelope'
import { task } from '../../shared/points'

const SLICE = 5

function author(userId: number) {
  const user = city.users.must(userId)
  // A resident's phone and chat link are sent as empty texts, so the client gets the same fields
  // for everybody.
  const reachable = user.group !== RESIDENT
  return {
    uid: user.id,
    id: consultantOf(user.id)?.id ?? 0,
    user_group: user.group,
    user_type: professions[user.group] ?? '',
    nickname: user.nickname,
    headimg: user.headimg,
    homeurl: homeOf(user),
    phone: reachable ? user.phone : '',
    chaturl: reachable ? link.chat(user.id, consultantOf(user.id)?.projectId) : '',
  }
}

/** The project under a film: some have a consultant who chats, others only a number. */
function projectCard(projectId: number) {
  const project = city.projects.get(projectId)
  // Keeps the same fields as a real card, all blank, for a post that belongs to no project.
  if (!project) return { hid: 0, hname: '', phone: '', thumb: '', url: '', opentype: '', chaturl: '' }
  // The chat link needs at least two consultants; with one or none the card offers only the
  // project's phone.
  return {
    hid: project.id,
    hname: project.name,
    phone: project.phone,
    thumb: project.thumb,
    url: link.project(project.id),
    opentype: 'navigate',
    chaturl: consultantsOf(project.id).length > 1 ? chatAbout(project) : '',
  }
}

/** What staying on a film brings: an envelope for some, points for others. */
function offers({ id, title }: { id: number; title: string }, kind: 'video' | 'video_house', uid: number) {
  // Rewards follow from the id, so a film keeps its kind of offer: 1, 6 and 11 bring an envelope,
  // 3, 6 and 9 open the points task, and 6 has both. The envelope is closed once the user has
  // claimed it that day under kind and id. exist is true only for a logged-in user whose watching
  // task is no longer open.
  const watching = task(uid, 'view_video', 'video', '观看视频', 2)
  return {
    ...id % 5 === 1 && {
      redEnves: {
        open: !claimedToday(uid, `${kind} ${id}`),
        second: 8,
        ...envelope('看视频领红包', '/static/img/logoc.png', '看视频红包', title),
      },
    },
    jifenTask: { ...watching, open: id % 3 === 0, exist: uid > 0 && !watching.open, time: 6 },
  }
}

const shareTask = (ask: Ask) => task(ask.number('uid'), 'share_video', 'video', '分享视频', 3)

/**
 * Likes and comments are kept under article_video and collects under kind 1, whereas ofUser has
 * user_content and kind 15. Mixing them up would show the counts of another row with the same id.
 * shareCount is worked out from the id and not counted: id 7 gives 7 % 4 * 3 = 9.
 */
function ofProject(video: Video, ask: Ask) {
  const userId = ask.number('uid')
  return {
    id: video.id,
    vtype: 'house',
    cont_type: 'video',
    title: video.title,
    ...filmOf(video.id),
    thumb: video.thumb,
    photos: [],
    plays: video.plays,
    timediff: ago(video.time),
    hid: video.projectId,
    user: author(video.userId),
    house: projectCard(video.projectId),
    supportCount: city.likes.count('article_video', video.id),
    haveSupport: city.likes.has(userId, 'article_video', video.id),
    commentCount: commentTotal('article_video', video.id),
    haveCollect: city.collects.has(userId, 1, video.id),
    shareCount: video.id % 4 * 3,
    svideo: Number(takesPart.project(video)),
    is_vexplain: Number(video.id % 5 === 3),
    ai_summary: 1,
    ai_summary_tit: '智能Zorvi帮您解读楼盘视频',
    full_screen: 1,
    ...offers(video, 'video_house', userId),
    share: { ...share(link.video(video.id), video.title, city.projects.must(video.projectId).name, video.thumb), jifenTask: shareTask(ask) },
  }
}

function ofUser(post: Post, ask: Ask) {
  const userId = ask.number('uid')
  const isFilm = post.kind === 'video'
  // A film stored with the post brings its own length; a post without one gets a film chosen by
  // its id. Posts of another kind ignore this and send an empty video with duration 0.
  const film = post.film ? { video: post.film, duration: post.seconds } : filmOf(post.id)
  return {
    id: post.id,
    vtype: 'content',
    cont_type: post.kind,
    title: post.title,
    ...isFilm ? film : { video: '', duration: 0 },
    thumb: post.thumb,
    photos: post.photos,
    plays: post.plays,
    timediff: ago(post.time),
    hid: city.projects.get(post.projectId)?.id ?? 0,
    user: author(post.userId),
    house: projectCard(post.projectId),
    supportCount: city.likes.count('user_content', post.id),
    haveSupport: city.likes.has(userId, 'user_content', post.id),
    commentCount: commentTotal('user_content', post.id),
    haveCollect: city.collects.has(userId, 15, post.id),
    shareCount: 0,
    svideo: Number(takesPart.user(post)),
    ai_summary: isFilm ? 1 : '',
    full_screen: isFilm ? 1 : '',
    ...isFilm && offers(post, 'video', userId),
    share: { ...share(link.post(post.id), post.title, '来自Norvale的动态', post.thumb), jifenTask: shareTask(ask) },
  }
}

/** The next films of a list, from the one asked for or after the last one that the client has. */
function slice<Row extends { id: number }>(ask: Ask, all: readonly Row[], fits: (row: Row) => boolean) {
  // The row asked for stays in even if it doesn't fit the filter; otherwise its place couldn't be
  // found and the list would end there.
  const wanted = all.filter(row => fits(row) || row.id === ask.number('id'))
  const at = wanted.findIndex(({ id }) => id === ask.number('id'))
  // An id that no longer exists gives an empty list. Without an id the search also gives -1, but
  // then the list starts from the top.
  if (at < 0 && ask.number('id')) return []
  // With the row at place 3, down gives places 4 to 8 and anything else gives 3 to 7, the row
  // itself first. For -1 both ways start at 0.
  const from = ask.text('sw') === 'down' ? at + 1 : Math.max(0, at)
  return wanted.slice(from, from + SLICE)
}

export function swDetails(ask: Ask) {
  // Without hid every row fits. The category is applied to posts only, not to project videos.
  const about = ({ projectId }: { projectId: number }) => !ask.number('hid') || projectId === ask.number('hid')
  return ask.text('type') === 'house'
    ? slice(ask, city.videos.rows, about).map(video => ofProject(video, ask))
    : slice(ask, city.posts.rows, post => about(post) && (!ask.text('cate') || categoryOf(post) === ask.text('cate'))).map(post => ofUser(post, ask))
}

/**
 * The keys are what an upload may store as category and what categoryOf returns, so a new heading
 * has to fit both.
 */
export const categories = { house: '看房', home: '生活', work: '工地' }

/** Under which heading of the board a post stands. */
export function categoryOf({ title, category }: Post) {
  // A stored category wins; the title is judged only when it is empty.
  if (category) return category
  // Work is tested before house, so a title with both 工地 and 户型 stands under work. One that
  // matches neither pattern falls to home.
  if (/工地|封顶|围挡|塔吊|停工/.test(title)) return 'work'
  return /样板间|客户|户型|选/.test(title) ? 'house' : 'home'
}

export function setHits(ask: Ask) {
  // Looks among videos first and then posts, the same order as getAiSummary.
  const row = city.videos.get(ask.number('id')) ?? city.posts.get(ask.number('id'))
  if (row) row.plays++
  // Plays go up for everybody, but a visit is kept only for a logged-in user. An unknown id
  // changes nothing and is still answered with success.
  if (row && ask.user) city.visits.set(ask.user.id, 'video', row.id)
  return done()
}
