/*
 * Serves the consultants' pages: a searchable list, each one's profile with posts, lives and
 * answers, a feed of pictures from their projects, and an offer of a single booth. The operations
 * about one person start with owner, whose Refusal ends the request and reaches the client as an
 * ordinary refused reply. The booth's holder is kept in the module's memory, so it is shared by
 * all requests and free again after a restart.
 */
import { city } from '../city'
import { consultantOf, type Consultant } from '../city/people'
import { districtOf } from '../city/places'
import { byHits } from '../city/table'
import { ago } from '../city/time'
import { CONSULTANT } from '../city/users'
import { link, share } from '../links'
import { consultantItem, listedHouse } from '../rows'
import { done, Refusal, refused, script, type Ask } from '../script'
import { finds } from '../shared/finds'
import { answersOf, cardOf, countsOf, hideContent, livesOf, postsOf, setViewHits } from '../shared/homes'

/**
 * Renames the shared counts for the list and the profile, which therefore show the same figures.
 */
function totals({ userId }: Consultant) {
  const { posts, lives, answers } = countsOf(userId)
  return { dongtaiCount: posts, liveCount: lives, askCount: answers }
}

/**
 * A price of 0 is sent as an empty text.
 */
function listed(consultant: Consultant) {
  const project = city.projects.must(consultant.projectId)
  return {
    ...consultantItem(consultant),
    ...totals(consultant),
    hname: project.name,
    price: project.price || '',
  }
}

function userList(ask: Ask) {
  // A search matches the consultant's nickname as well as the project's name.
  const isMeant = ({ userId, projectId }: Consultant) => finds(ask.keys, [city.users.must(userId).nickname, city.projects.must(projectId).name])
  return {
    ...ask.page(city.consultants.where(isMeant).sort(byHits), listed),
    share: share('/pagesA/index/zygw_list', 'Norvale置业顾问', '买房路上，找个懂行的人问问'),
  }
}

/** Whose page is asked for. */
function owner(ask: Ask) {
  const consultant = consultantOf(ask.number('zygwuid'))
  // Thrown rather than returned, so callers can use the result without checking it.
  if (!consultant) throw new Refusal('该置业顾问不存在')
  return consultant
}

function info(ask: Ask) {
  const consultant = owner(ask)
  // Here uid is the consultant's user id; the field uid of the request, read further down, is the
  // visitor's.
  const { id: uid, nickname, headimg, phone, certified, signature } = city.users.must(consultant.userId)
  const project = city.projects.must(consultant.projectId)
  // Both certificates follow the one certified flag. The consultant's first tag, if there is one,
  // joins them as a label marked as not held.
  return {
    id: consultant.id,
    uid,
    rid: project.id,
    realname: nickname,
    workphoto: headimg,
    servicephone: phone,
    topLabel: [{ name: '实名认证', have: certified }, { name: '职业认证', have: certified }, ...consultant.tags.slice(0, 1).map(name => ({ name, have: false }))],
    house: { ...listedHouse(project), distText: districtOf(project), phone: project.phone },
    ...totals(consultant),
    haveCollect: city.collects.has(ask.number('uid'), 14, uid),
    showcontact: true,
    share: share(link.consultant(uid), `${project.name}置业顾问${nickname}`, signature, headimg),
  }
}

/** What consultants show of their projects. */
const seenOnSite = (tag = '') =>
  city.posts.where(post => consultantOf(post.userId) !== undefined && city.projects.get(post.projectId) !== undefined && (!tag || post.tag === tag))

function kanxianchang(ask: Ask) {
  // The posts chosen all have a consultant and a project that exist, so must() below finds its
  // project.
  return ask.page(seenOnSite(ask.text('label')), (post, index) => {
    const project = city.projects.must(post.projectId)
    // At index 1, 5, 9 and so on only the first photo is kept. photoCount then says 1 and thumb is
    // that photo, as with a post that has just one; with no photo or several, the post's own thumb
    // is used.
    const photos = index % 4 === 1 ? post.photos.slice(0, 1) : post.photos
    return {
      id: post.id,
      title: post.title,
      labels: post.tag,
      photos,
      photoCount: photos.length,
      video: post.kind === 'video' ? link.post(post.id) : '',
      thumb: photos.length === 1 ? photos[0] : post.thumb,
      url: link.post(post.id),
      pub_date: ago(post.time),
      supportCount: city.likes.count('user_content', post.id),
      house: { ...listedHouse(project), url: link.project(project.id), haveCollect: city.collects.has(ask.number('uid'), 2, project.id) },
      user: city.consultants.where(({ userId }) => userId === post.userId).map(consultantItem)[0],
    }
  })
}

/** The booth at a project's next open day: the first consultant who grabs it has it. */
const booth = { project: city.projects.rows[4]!, heldBy: 0 }

/** How it stands for somebody. */
const boothFor = (userId: number) =>
  booth.heldBy === 0 ? { doStatus: 'allow', desc: '周六开放日展位，仅此一个' }
    : booth.heldBy === userId ? { doStatus: 'exist', desc: '您已抢到周六开放日展位' }
      : { doStatus: 'disabled', desc: '本场展位已被抢走' }
/**
 * Reading the offer doesn't reserve anything; it only tells how the booth stands for the uid in
 * the request.
 */
const boothOffer = (ask: Ask) => ({
  title: '抢展位',
  hid: booth.project.id,
  hname: booth.project.name,
  ...boothFor(ask.number('uid')),
  rules: '<p>1、每场开放日一个展位，先抢先得。</p><p>2、抢到后请在活动前一天17点前确认到场。</p>',
})

function grabBooth(ask: Ask) {
  const { member } = ask
  // The group is checked first, so others learn that the booth isn't for them whether or not it is
  // taken.
  if (member.group !== CONSULTANT) return refused('只有置业顾问可以抢展位')
  // The holder passes this line and gets the same success when asking again. Anyone else gets the
  // refusal together with the state 'disabled', so the page can update without another request.
  if (booth.heldBy && booth.heldBy !== member.id) return refused('来晚一步，展位已被抢走', boothFor(member.id))
  // Nothing is awaited between the check and this line, so two requests can't both find the booth
  // free.
  booth.heldBy = member.id
  return done('恭喜，展位归您了', boothFor(member.id))
}

export default script({
  read: {
    qiangZhanWei: boothOffer,
    userList,
    info,
    // An unknown consultant is refused before any post is looked up; live and ask work the same
    // way.
    dongtai: ask => postsOf(ask, owner(ask).userId),
    live: ask => livesOf(ask, owner(ask).userId),
    ask: ask => answersOf(ask, owner(ask).userId),
    getCode: ask => {
      const { userId, projectId } = owner(ask)
      return { code: cardOf(ask, link.consultant(userId), userId, `${city.projects.must(projectId).name}置业顾问`) }
    },
    // The empty tag comes first and stands for all posts, also those without a tag, which
    // filter(Boolean) keeps from adding a second empty label. Counts come from seenOnSite, as does
    // the feed, so a label's number matches what it opens.
    kxcbase: () => ({
      title: '看现场',
      labels: [
        '',
        ...new Set(
          seenOnSite('')
            .map(({ tag }) => tag)
            .filter(Boolean),
        ),
      ].map(tag => ({ name: tag || '全部', val: tag, count: seenOnSite(tag).length, checked: !tag })),
      share: share('/pagesA/index/house_kxc', '看现场', '置业顾问在工地和样板间为您实拍'),
    }),
    kanxianchang,
  },
  write: {
    qiangZhanWei: grabBooth,
    // Acknowledges the call without recording it.
    call: () => done(),
    hideContent,
    setViewHits,
  },
})
