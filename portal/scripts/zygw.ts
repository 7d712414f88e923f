import { city } from '../city'
import { hashtags, tagOf } from '../city/media'
import { consultantOf, type Consultant } from '../city/people'
import { byHits } from '../city/table'
import { ago } from '../city/time'
import { link, share } from '../links'
import { consultantItem, listedHouse } from '../rows'
import { done, script, type Ask } from '../script'

function listed(consultant: Consultant) {
  const project = city.projects.must(consultant.projectId)
  const by = ({ userId }: { userId: number }) => userId === consultant.userId
  return {
    ...consultantItem(consultant),
    dongtaiCount: city.posts.where(by).length,
    liveCount: city.lives.where(by).length,
    askCount: city.answers.where(by).length,
    hname: project.name,
    price: project.price || '',
  }
}

function userList(ask: Ask) {
  const isMeant = ({ userId, projectId }: Consultant) => [city.users.must(userId).nickname, city.projects.must(projectId).name].some(name => name.includes(ask.text('keys').trim()))
  return {
    ...ask.page(city.consultants.where(isMeant).sort(byHits), listed),
    share: share('/pagesA/index/zygw_list', 'Norvale置业顾问', '买房路上，找个懂行的人问问'),
  }
}

/** What consultants show of their projects. */
const seenOnSite = (tag = '') => city.posts.where(post => consultantOf(post.userId) !== undefined && (!tag || tagOf(post) === tag))

function kanxianchang(ask: Ask) {
  return ask.page(seenOnSite(ask.text('label')), (post, index) => {
    const project = city.projects.must(post.projectId)
    const photos = index % 4 === 1 ? post.photos.slice(0, 1) : post.photos
    return {
      id: post.id,
      title: post.title,
      labels: tagOf(post),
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

export default script({
  read: {
    userList,
    kxcbase: () => ({
      title: '看现场',
      labels: ['', ...hashtags].map(tag => ({ name: tag || '全部', val: tag, count: seenOnSite(tag).length, checked: !tag })),
      share: share('/pagesA/index/house_kxc', '看现场', '置业顾问在工地和样板间为您实拍'),
    }),
    kanxianchang,
  },
  write: {
    call: () => done(),
    setViewHits: (ask) => {
      city.posts.some(ask.numbers('ids')).forEach(post => post.plays++)
      return done()
    },
  },
})
