/*
 * Shows projects by theme as a feed in which each project appears with one piece of its content.
 * The function contents collects what a project has to offer, from users' posts to floorplans and
 * album photos, and list picks one piece by the row's position so that neighbouring rows differ.
 * The pieces share one shape, an itemType that names the kind of card and an itemContent that
 * fills it. The base action supplies the themes and labels that come back to list as filters.
 */
import { city } from '../city'
import { albumPhotos, plansOf } from '../city/floorplans'
import { consultantOf } from '../city/people'
import type { Project } from '../city/projects'
import { subjects } from '../city/subjects'
import { byHits } from '../city/table'
import { homeOf, link, share } from '../links'
import { photo } from '../photo'
import { author, listedHouse } from '../rows'
import { script, type Ask } from '../script'

/**
 * The texts double as values and are compared with the project's tags letter by letter, so a label
 * must be spelled like its tag.
 */
const labels = ['精装修', '近公园', '人车分流', '南北通透', '大阳台', '近商圈']

const linked = (project: Project) => ({ ...listedHouse(project), aroundPrice: '', url: link.project(project.id) })

/** What a user has published about a project. */
function post(project: Project, kind: 'video' | 'photos') {
  // Takes the first match in the table, so a project shows at most one video and one set of
  // photos.
  const found = city.posts.rows.find(post => post.projectId === project.id && post.kind === kind)
  // The undefined result is filtered out in contents.
  if (!found) return
  const user = city.users.must(found.userId)
  // Decides whether the author can be contacted: an ordinary user's phone and chat link stay
  // blank, so a private number doesn't reach the feed.
  const consultant = consultantOf(user.id)
  return {
    itemType: `user_${kind}`,
    itemPubtext: consultant ? '置业顾问' : '',
    itemContent: {
      title: found.title,
      thumb: found.thumb,
      url: link.post(found.id),
      photos: found.photos,
      ...author(user.id),
      userhome: homeOf(user),
      userphone: consultant ? user.phone : '',
      userchat: consultant ? link.chat(user.id, project.id) : '',
    },
  }
}

/**
 * In contents this stands behind a check of project.has, so a missing view leaves a falsy value
 * there, and the final filter removes undefined and false.
 */
const view = (itemType: string, title: string, thumb: string, url: string) => ({ itemType, itemContent: { title, thumb, url } })

/** Everything there is to see of a project. */
const contents = (project: Project) =>
  [
    post(project, 'video'),
    post(project, 'photos'),
    project.has.vr
      && view(
        'user_vr',
        `走进${project.name}的样板间`,
        photo('sample', project.id, { w: 690, h: 388 }),
        `/pagesH/index/house_vr_index?cate=vr&hid=${project.id}`,
      ),
    project.has.aerial
      && view('user_hp', `从空中看${project.name}`, photo('aerial', project.id, { w: 690, h: 388 }), `/pagesH/index/house_vr_index?cate=hp&hid=${project.id}`),
    {
      itemType: 'house_units',
      itemContent: {
        title: `${project.name}主力户型`,
        units: plansOf(project.id)
          .slice(0, 3)
          .map(({ id, thumb, layout, area }) => ({ photo: thumb, units: layout, area: `${area}㎡`, url: link.floorplan(id) })),
      },
    },
    {
      itemType: 'house_album',
      itemContent: {
        title: `${project.name}实景图`,
        albums: albumPhotos(project.id, 'actual').map(({ key, url }) => ({
          photo: url,
          url: `/pagesB/index/house_album_detail?hid=${project.id}&hname=${project.name}&cate=${key}`,
        })),
      },
    },
  ].filter(content => content !== undefined && content !== false)

function list(ask: Ask) {
  // An unknown subject sets no condition, and all projects are then candidates.
  const subject = subjects.find(({ value }) => value === ask.text('subject'))
  const chosen = ask.list('labels')
  const found = city.projects.where(project => (!subject || subject.fits(project)) && chosen.every(label => project.tags.includes(label)))
  return ask.page(found, (project, index) => {
    const all = contents(project)
    // Goes round the contents: with four of them, index 5 takes 5 % 4 = 1, the second. The
    // floorplan and album cards are there for every project, so the divisor is never 0. The
    // content is spread last, because a post's own itemPubtext has to replace the blank one.
    return { ...linked(project), haveCollect: city.collects.has(ask.number('uid'), 2, project.id), itemPubtext: '', ...all[index % all.length] }
  }, 6)
}

export default script({
  read: {
    // The first theme starts out checked. The recommended projects are the six with the most hits
    // among those on sale.
    base: () => ({
      subjectList: subjects.map(({ value, name, title, desc, bgimg }, index) => ({
        value, name, title, desc, bgimg,
        checked: index === 0,
        share: share(`/pagesA/index/house_subject?subject=${value}`, `${name}：${title}`, desc, bgimg),
      })),
      labelList: labels.map(name => ({ name, value: name, checked: false })),
      recomendHouse: city.projects.where(({ saleState }) => saleState === 1).sort(byHits).slice(0, 6)
        .map(project => ({ ...linked(project), tags: project.tags })),
    }),
    list,
  },
})
