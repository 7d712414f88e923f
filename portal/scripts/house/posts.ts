/*
 * Serves two feeds from one table of posts: those written by consultants, and those with a
 * renovation tag. labels and list are factories that take the feed's predicate and return a
 * handler, so a feed's label counts and its rows rest on the same selection. postsOf does that
 * selection, newest first, and reportItem or renovationItem shapes each row around the shared
 * content.
 */
import { city } from '../../city'
import { renovationTags, renovators } from '../../city/diaries'
import type { Post } from '../../city/media'
import { consultantOf } from '../../city/people'
import { ago, day } from '../../city/time'
import { homeOf, link, share } from '../../links'
import { badgeOf } from '../../rows'
import type { Ask } from '../../script'
import { page, projectOf } from './facts'

/**
 * The author decides here, while the tag decides for renovation. The tests are independent, so a
 * consultant's post with a renovation tag appears in both feeds.
 */
const isReport = ({ userId }: Post) => consultantOf(userId) !== undefined
const isRenovation = (post: Post) => renovationTags.includes(post.tag)

const postsOf = (projectId: number, kind: typeof isReport) =>
  city.posts.where(post => post.projectId === projectId && kind(post)).sort((a, b) => b.time - a.time)

/** The labels of a project's posts with their numbers; none without posts. */
const labels = (kind: typeof isReport) => (ask: Ask) => {
  const posts = postsOf(projectOf(ask).id, kind)
  // Empty tags are removed because the empty text already stands for all posts in the line below.
  const tags = [...new Set(posts.map(({ tag }) => tag))].filter(Boolean)
  // Five posts, of which two are tagged A, two B and one untagged, give counts of 5, 2 and 2. The
  // untagged post is only found under the first label.
  return posts.length ? ['', ...tags].map(tag => ({ name: tag || '全部', count: posts.filter(post => !tag || post.tag === tag).length, val: tag })) : []
}

/** Such a row has one text, which begins with the headline. */
const inOne = ({ title, text }: Post) => !title || text.startsWith(title) ? text : `${title}${/[。！？]$/.test(title) ? '' : '。'}${text}`

/**
 * Both feeds build on these fields. The title comes from inOne, which makes "A。B" of title A and
 * text B, but leaves the text alone if it already begins with the title. Plays are shown from 101
 * on.
 */
const content = (post: Post) => ({
  id: post.id,
  type: post.kind === 'video' ? 4 : 1,
  title: inOne(post),
  labels: post.tag,
  thumb: post.thumb,
  video: post.kind === 'video' ? link.post(post.id) : '',
  url: link.post(post.id),
  photos: post.photos,
  hits: post.plays,
  hits_show: post.plays > 100,
})

function reportItem(post: Post) {
  const user = city.users.must(post.userId)
  return {
    ...content(post),
    photoCount: post.photos.length,
    supportCount: city.likes.count('user_content', post.id),
    pub_date: ago(post.time),
    homeurl: homeOf(user),
    headimg: user.headimg,
    nickname: user.nickname,
    rzimg: badgeOf(user),
    usertag: '置业顾问',
    spectag: consultantOf(user.id)?.tags[0],
    phone: user.phone,
    chaturl: link.chat(user.id, post.projectId),
    user_group: user.group,
    uid: user.id,
    consultantid: consultantOf(user.id)?.id,
  }
}

function renovationItem(post: Post) {
  const user = city.users.must(post.userId)
  // Whether the author is in renovators settles four fields: with an entry, the row shows the
  // badge, company, phone and chat link; without one, it is marked as an owner's diary and the
  // contact fields stay empty.
  const company = renovators.get(user.id) ?? ''
  return {
    ...content(post),
    photos_count: post.photos.length,
    support_count: city.likes.count('user_content', post.id),
    pub_date: day(post.time),
    homeurl: homeOf(user),
    headimg: user.headimg,
    nickname: user.nickname,
    rzico: company ? '/static/img/sfrzi.png' : '',
    company: company || '业主日记',
    phone: company ? user.phone : '',
    chaturl: company ? link.chat(user.id) : '',
  }
}

const list = (kind: typeof isReport, row: (post: Post) => object, route: string, title: string) => (ask: Ask) => {
  const project = projectOf(ask)
  const label = ask.text('label')
  // Filtering comes before paging, so pages are cut from matching posts only. An empty label keeps
  // them all, which is what the val of the first label sends.
  return {
    ...ask.page(postsOf(project.id, kind).filter(post => !label || post.tag === label), row),
    share: share(page(route, project), `${project.name}${title}`, '', project.thumb),
  }
}

/**
 * Each pair of exports must keep the same predicate, or a label would count posts that its list
 * doesn't show.
 */
export const zygwLabel = labels(isReport)
export const zygwdongtaiList = list(isReport, reportItem, 'house_zygw_dongtai', '置业动态')
export const zx_contents_label = labels(isRenovation)
export const zx_contents_all = list(isRenovation, renovationItem, 'zx_contents', '装修动态')
