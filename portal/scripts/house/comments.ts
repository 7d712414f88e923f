/*
 * Serves the comments of a project: a preview, the frame and rows of the full page, further
 * replies, the review form and an editors' summary. Rows pass through commentRow or replyRow,
 * which add how the author can be reached. Labels are tests on a comment's text or photos, and the
 * same tests produce the counts and the filtered list. Whether a project gives an envelope is
 * decided in one place, so button and form agree.
 */
import { city } from '../../city'
import { aboutProject } from '../../city/about'
import { sayable } from '../../city/cast'
import { consultantOf } from '../../city/people'
import type { Project } from '../../city/projects'
import { commentsOn, repliesTo, type Comment } from '../../city/talk'
import { RESIDENT } from '../../city/users'
import { cons, pros } from '../../city/written/editors'
import { share } from '../../links'
import { photo } from '../../photo'
import { commentItem, replyItem } from '../../rows'
import type { Ask } from '../../script'
import { projectFooter } from '../../shared/projectFooter'
import { page, projectOf } from './facts'

type Said = Comment & { id: number }

/** What comments can be sorted out by. */
const labels: { name: string; value: string; fits: (comment: Comment) => boolean }[] = [
  { name: '全部', value: '', fits: () => true },
  { name: '有图', value: 'photo', fits: ({ photos }) => photos.length > 0 },
  { name: '交通出行', value: 'traffic', fits: ({ text }) => /地铁|停车|车位|骑车/.test(text) },
  { name: '户型', value: 'plan', fits: ({ text }) => /户型|客厅|厨房|阳台|三室/.test(text) },
  { name: '价格', value: 'price', fits: ({ text }) => /价格|单价|物业费|优惠/.test(text) },
  { name: '学校', value: 'school', fits: ({ text }) => text.includes('学') },
  { name: '采光', value: 'light', fits: ({ text }) => /采光|晒|亮堂|江/.test(text) },
]

/**
 * A value that no label has filters nothing, just like the empty one.
 */
const fitting = (comments: Said[], value: string) => comments.filter(labels.find(label => label.value === value)?.fits ?? (() => true))

/** The labels that some comment has. */
const labelsOf = (project: Project, chosen = '') => {
  // Counts are taken over all comments of the project, and one comment can count under several
  // labels. Labels with none are dropped, so a project without comments has no labels at all. The
  // link carries the value as label, which detail_comment_list reads.
  const comments = commentsOn('house', project.id)
  return labels
    .map(({ name, value }) => ({
      name,
      value,
      count: fitting(comments, value).length,
      checked: value === chosen,
      url: `${page('house_comment', project)}&label=${value}`,
    }))
    .filter(({ count }) => count)
}

/** Consultants and agents among the authors can be called. */
function reachable<T extends ReturnType<typeof replyItem>>(row: T) {
  // A resident's phone is blanked, while other groups keep theirs. An author who isn't a
  // consultant gets consultantid 0.
  const user = city.users.must(row.uid)
  return { ...row, phone: user.group === RESIDENT ? '' : user.phone, consultantid: consultantOf(user.id)?.id ?? 0 }
}

const replyRow = (row: Said) => reachable(replyItem(row))
/**
 * Up to three replies come with a comment; detail_reply_more pages through them by the comment's
 * id as pid.
 */
const commentRow = (row: Said) => ({ ...reachable(commentItem(row)), reply: repliesTo(row.id).slice(0, 3).map(replyRow) })

/** Some projects thank for a review with a red envelope. */
export const hasEnvelope = ({ id }: Project) => id % 5 === 1
/**
 * Ids 1, 6 and 11 leave a remainder of 1 and get the envelope; id 5 leaves 0 and gets the plain
 * button.
 */
export const redenve = (project: Project) =>
  hasEnvelope(project)
    ? { open: true, btn: '写点评领红包', icon: photo('popup', 1, { w: 120, h: 120, text: '领红包' }) }
    : { open: false, btn: '我要点评', icon: '' }

/**
 * Both the preview and the pinned entry of the full page are made from this.
 */
const group = (project: Project) => ({
  img: project.thumb,
  text: `${project.name}业主交流群`,
  btn: '进群',
  url: `/pagesE/chat/group?hid=${project.id}`,
  urltype: 'wxapp',
})

/**
 * Without comments the group entry is an empty object. The editors' entry depends on the id alone:
 * 2, 5 and 8 have it, even with no comments.
 */
export function detail_comment(ask: Ask) {
  const project = projectOf(ask)
  const comments = commentsOn('house', project.id)
  const isKnown = comments.length > 0
  return {
    count: comments.length,
    labels: labelsOf(project),
    list: comments.slice(0, 3).map(commentRow),
    group_entry: isKnown ? group(project) : {},
    otherEntry: project.id % 3 === 2 ? {
      show: true,
      nickname: '小诺',
      headimg: '/static/img/ai_user_head.png',
      tags: '编辑',
      content: `我们把大家对${project.name}的评价整理成了一份长图，优点和槽点都在里面。`,
      img: photo('banner', project.id, { w: 640, h: 200, text: '一图看懂业主评价' }),
      btn: '点击查看',
      url: page('house_notes', project),
    } : {},
  }
}

export function detail_comment_base(ask: Ask) {
  const project = projectOf(ask)
  const { img, text, btn, url, urltype } = group(project)
  return {
    house: projectFooter(project, ask.number('uid')),
    labels: labelsOf(project),
    topComments: {
      show: commentsOn('house', project.id).length > 3,
      headimg: img,
      nickname: text,
      tags: '置顶',
      content: '准业主都在群里聊：验房、装修、拼单团购，扫码就能加入。',
      codeimg: photo('qr', project.id, { text: `https://group.example/${project.id}` }),
      btn,
      url,
      urltype,
    },
    redenve: redenve(project),
    share: share(page('house_comment', project), `${project.name}怎么样？看看大家的点评`, project.intro, project.thumb),
  }
}

/** A comment that a link names stands first. */
export function detail_comment_list(ask: Ask) {
  // The label filter comes first, so a named comment that doesn't fit it stays out. Moving it
  // ahead before paging puts it at the start and keeps it from appearing twice; an id that matches
  // nothing leaves the order as it was.
  const comments = fitting(commentsOn('house', projectOf(ask).id), ask.text('label'))
  const named = ask.number('id')
  return ask.page([...comments.filter(({ id }) => id === named), ...comments.filter(({ id }) => id !== named)], commentRow)
}

export const detail_reply_more = (ask: Ask) => ask.page(repliesTo(ask.number('pid')), replyRow)

/** The form for a review; a campaign opens it for no project yet. */
export function detail_comment_set(ask: Ask) {
  // get is used since the project may be missing; title, tips and share link then take their
  // general form.
  const project = city.projects.get(ask.number('hid'))
  const title = project ? `${project.name}怎么样？说说你的看法` : '写楼盘点评，赢看房礼'
  return {
    titletips: project && hasEnvelope(project) ? '审核通过后可领取随机红包，带图点评更容易通过' : '真实的点评会帮到正在选房的人',
    imgmustcount: ask.text('activity') ? 1 : 0,
    pressquality: 80,
    share: share(project ? page('house_comment_set', project) : '/pagesB/index/house_comment_set', title, '', project?.thumb),
  }
}

/** One opinion for, one against, and the whole list. */
export function house_youlie(ask: Ask) {
  const project = projectOf(ask)
  // Without comments the answer is an empty object, so a caller can't count on entry being there.
  if (!commentsOn('house', project.id).length) return {}
  // Up to four points for and three against; the first of each is also the headline in entry, and
  // is undefined when there are none.
  const [you, lie] = [sayable(pros, aboutProject(project)).slice(0, 4), sayable(cons, aboutProject(project)).slice(0, 3)]
  const rows = (texts: string[]) => texts.map((content, index) => ({ num: index + 1, content }))
  return {
    entry: {
      show: true,
      nickname: 'Veranto看房团',
      headimg: '/static/img/ai_user_head.png',
      tags: '专业点评',
      you_icon: photo('medal', 3, { w: 72, h: 72, text: '优' }),
      you_text: you[0],
      lie_icon: photo('medal', 4, { w: 72, h: 72, text: '劣' }),
      lie_text: lie[0],
    },
    you: rows(you),
    lie: rows(lie),
  }
}
