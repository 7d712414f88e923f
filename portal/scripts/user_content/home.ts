/*
 * Builds the home page of one user from the user record, the counts of what they posted, and the
 * project they serve as a consultant. owner decides whose page it is and is shared with the lists
 * and the share card; served and firmOf add the professional side. Blocks that don't apply, such
 * as the project or the contact details, are left out of the answer altogether instead of being
 * sent empty.
 */
import { city } from '../../city'
import { companyOf, consultantOf } from '../../city/people'
import { districtOf } from '../../city/places'
import { saleStates } from '../../city/projects'
import { RESIDENT } from '../../city/users'
import { link, share } from '../../links'
import { countsOf } from '../../shared/homes'
import { Refusal, type Ask } from '../../script'

/** Whoever isn't logged in has a page, too, with nothing on it yet. */
const nobody = { id: 0, group: RESIDENT, nickname: '未登录用户', headimg: '', phone: '', certified: false, invented: false, signature: '' }

/** Whose page is asked for. */
export function owner(ask: Ask) {
  // No homeuid leads to the blank visitor with id 0, while an id that matches nobody throws.
  // Callers can therefore rely on getting a record, but must expect its id to be 0.
  const id = ask.number('homeuid')
  const user = id ? city.users.get(id) : nobody
  if (!user) throw new Refusal('该用户不存在')
  return user
}

/** The project that a consultant serves. */
const served = (userId: number) => city.projects.some([consultantOf(userId)?.projectId ?? 0])[0]

/**
 * The user's own company goes first; an empty one falls through to the developer of the project
 * served, and then to an empty text.
 */
export const firmOf = (userId: number) => companyOf(userId) || (served(userId)?.developer ?? '')

/**
 * These three values are also the names of the read actions in user_content.ts that deliver the
 * lists, so both places have to change together.
 */
const POSTS = 'user_content_list'
const LIVES = 'user_live_list'
const ANSWERS = 'user_ask_list'

export function home(ask: Ask) {
  const user = owner(ask)
  const counts = countsOf(user.id)
  // Undefined for whoever serves no project. The house block then disappears, and the links for
  // posting lose hid and hname.
  const project = served(user.id)
  // Whoever is outside the resident group shows a phone, a firm and a chat link; a resident's
  // answer lacks those fields.
  const reachable = user.group !== RESIDENT
  // A consultant posts for the project; everybody else chooses what it is about.
  const form = (page: string) => `/pagesD/index/${page}?ctype=${user.group}${project ? `&hid=${project.id}&hname=${project.name}` : ''}`
  // The tab for live shows appears only when there are some, under the same condition as its entry
  // in count_group.
  const tabs = [{ name: '动态', value: POSTS }, ...counts.lives ? [{ name: '直播', value: LIVES }] : [], { name: '问答', value: ANSWERS }]
  // Followers are the collects of kind 14, the kind that havecollect asks for too. For an invented
  // user the count is also handed (id * 37) % 90, which is 5 for id 5; for others it is handed 0.
  return {
    nickname: user.nickname,
    headimg: user.headimg,
    user_group: user.group,
    ...(reachable && {
      userphone: user.phone,
      consultantid: consultantOf(user.id)?.id ?? 0,
      company_name: firmOf(user.id),
      chaturl: link.chat(user.id, project?.id),
      content_tips: '动态由用户自行拍摄上传，楼盘信息请以售楼处公示为准。',
    }),
    top_labels: reachable
      ? [
          { name: '实名认证', have: user.certified },
          { name: '职业认证', have: user.certified },
        ]
      : user.certified
        ? [{ name: '实名认证', have: true }]
        : [],
    count_group: [
      { name: '发布动态', total: counts.posts, value: POSTS },
      ...(counts.lives ? [{ name: '直播场次', total: counts.lives, value: LIVES }] : []),
      { name: '回答问题', total: counts.answers, value: ANSWERS },
      { name: '粉丝', total: city.collects.count(14, user.id, user.invented ? (user.id * 37) % 90 : 0), value: '' },
    ],
    ...(project && {
      house: {
        hid: project.id,
        hname: project.name,
        thumb: project.thumb,
        price: project.price || '',
        salestext: saleStates[project.saleState],
        disttext: districtOf(project),
        phone: project.phone,
        url: link.project(project.id),
      },
    }),
    tab_group: tabs,
    pub_url: form('user_content_pub'),
    pubv_url: form('user_content_pubv'),
    havecollect: city.collects.has(ask.number('uid'), 14, user.id),
    share: share(link.user(user.id), `${user.nickname}的主页`, user.signature || '看看TA发布的动态和回答', user.headimg),
  }
}
