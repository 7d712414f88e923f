/*
 * Gathers what can be seen and read about a project into one feed and sorts it by how well it fits
 * the search words. Live streams, videos, posts, questions and album photos are brought to similar
 * rows, told apart by `contype`. A wish given by `seeid` supplies the title and is marked for a
 * logged-in user. Popular wishes are slipped in as a card among the results, linking back to this
 * page with their own words.
 */
import { city } from '../city'
import { albumPhotos } from '../city/floorplans'
import { consultantsOf } from '../city/people'
import { districtOf } from '../city/places'
import { isBare, saleStates, type Project } from '../city/projects'
import { ago, daysAgo } from '../city/time'
import { link, share } from '../links'
import { asker, author, chatAbout } from '../rows'
import { script, type Ask } from '../script'
import { postPage } from '../shared/posts'
import { page, projectOf } from './house/facts'

/** Everything that there is to see and to read of a project. */
function contents(project: Project) {
  const its = ({ projectId }: { projectId: number }) => projectId === project.id
  // Gives a row its author and age. For questions, `asker` is spread after it and so has the last
  // word on fields they share.
  const by = (userId: number, time: number) => ({ ...author(userId), timediff: ago(time) })
  const album = `${page('house_album_detail', project)}&cate=actual`
  // The order here is the order shown when nothing separates the rows: running lives, videos,
  // posts, questions, then up to three photos. Photos have no author of their own, so the first
  // consultant stands in, or user 3 without one, and their time is at least three days back.
  return [
    ...city.lives
      .where(live => its(live) && live.state === 'living')
      .map(({ id, thumb, title, userId, start }) => ({ contype: 'live', url: link.live(id), thumb_img: thumb, title, ...by(userId, start) })),
    ...city.videos
      .where(its)
      .map(({ id, thumb, title, userId, time }) => ({ contype: 'video', url: link.video(id), thumb_img: thumb, title, ...by(userId, time) })),
    ...city.posts.where(its).map(post => ({
      contype: post.kind,
      url: postPage(post),
      thumb_img: post.thumb,
      title: post.title,
      ...by(post.userId, post.time),
    })),
    ...city.asks
      .where(its)
      .map(question => ({ contype: 'text', url: link.ask(question.id), content: question.text, ...by(question.userId, question.time), ...asker(question) })),
    ...albumPhotos(project.id, 'actual')
      .slice(0, 3)
      .map(({ url }) => ({
        contype: 'albums',
        url: album,
        thumb_img: url,
        title: `${project.name}实景图`,
        ...by(consultantsOf(project.id)[0]?.userId ?? 3, Math.min(project.opened, daysAgo(3))),
      })),
  ]
}

const seehots = (project: Project) => ({
  contype: 'seehots',
  data: city.wishes
    .where(({ projectId }) => projectId === project.id)
    .slice(0, 5)
    .map(({ id, text }) => ({ title: text, url: `${page('house_wantsee', project)}&seeid=${id}&keys=${text}` })),
})

const card = (project: Project) => ({
  hname: project.name,
  url: link.project(project.id),
  thumb: project.thumb,
  totalHits: isBare(project) ? 0 : project.hits,
  saleState: project.saleState,
  saleText: saleStates[project.saleState],
  price: project.price || '',
  distText: districtOf(project),
  areaText: isBare(project) ? '' : `${project.areas.from}-${project.areas.to}`,
  chat_url: chatAbout(project),
  call_phone: project.phone,
})

/** What fits the words stands first. */
function search(ask: Ask) {
  const project = projectOf(ask)
  const wish = city.wishes.get(ask.number('seeid'))
  const keys = ask.keys
  // Splits the words into overlapping pairs of letters, since Chinese has no spaces to split at:
  // 大阳台 becomes 大阳 and 阳台. A single letter makes no pair and leaves the order as it was.
  const words = [...keys].slice(0, -1).map((letter, index) => letter + (keys[index + 1] ?? ''))
  // Counts the pairs that occur anywhere in the row's JSON, so links and author fields count as
  // well as titles.
  const fit = (row: object) => words.filter(word => JSON.stringify(row).includes(word)).length
  // The sort is stable, so rows that fit equally well keep the order of `contents`.
  const found = contents(project).sort((a, b) => fit(b) - fit(a))
  // The card takes fourth place, and only when more than three rows were found. `toSpliced`
  // returns a copy, so `found.length` below still counts real finds alone.
  const rows = found.length > 3 ? found.toSpliced(3, 0, seehots(project) as never) : found
  // Whoever looks at a wish wants to see it, too.
  if (wish && ask.user) city.likes.set(ask.user.id, 'wantsee', wish.id)
  const chat = chatAbout(project)
  return {
    ...ask.page(rows, row => row),
    total_num: found.length,
    title: wish?.text ?? '楼盘我要看',
    house: card(project),
    chatgo: chat ? { url: chat, icon: '✉', title: '没找到想看的？让置业顾问拍给您', btn: '去咨询' } : {},
    pub_entry: isBare(project) ? {} : { btn: '/static/img/askbtn.png', url: `/pagesD/index/ask_input?hid=${project.id}&hname=${project.name}` },
    share: share(page('house_wantsee', project), `${project.name}：${wish?.text ?? '大家想看的都在这里'}`, '', project.thumb),
  }
}

export default script({ read: { search } })
