/*
 * Builds the table of articles once, at loading: first the fixed headlines, then one article for
 * each of up to forty projects. A project id of 0 marks an article about no project, and that
 * decides where its text and pictures come from. Texts become HTML blocks with pictures set
 * between them, while covers and inner pictures go through the same choice of picture and differ
 * in size.
 */
import { photo } from '../photo'
import { aboutProject } from './about'
import { articleTexts, photoArticles } from './articleTexts'
import { choose, fill } from './cast'
import { FAMOUS_PROJECT, projects, type Project } from './projects'
import { random } from './random'
import { table, times } from './table'
import { daysAgo } from './time'
import { famousArticle, projectHeadlines, projectParagraphs } from './written/editors'
import type { PictureKind } from '../pictures'

/**
 * Each article takes its draws from this one generator in the order in which its fields are
 * written, so a draw added or moved changes what the later fields and articles get.
 */
const { pick, int, chance } = random(9)

export const newsKinds = ['楼市', '新房', '二手房', '政策', '土拍', '装修', '生活'] as const
type NewsKind = typeof newsKinds[number]

/**
 * The title is also the key to the article's text and photos, and is what the patterns for
 * pictures are tested on. Rewording one here alone can leave the article without a body.
 */
const headlines: [NewsKind, string][] = [
  ['楼市', 'Norvale上月新房成交1286套，改善户型占比过半'],
  ['政策', '公积金贷款额度上调，双职工家庭最高可贷80万元'],
  ['土拍', '东湖新区两宗宅地本周挂牌，起拍楼面价6800元/㎡'],
  ['楼市', '临江区本月三盘齐开，江景房值不值得等？'],
  ['二手房', '业主降价8万当天成交：现在卖房要注意什么'],
  ['装修', '89㎡三室怎么装才不显挤？设计师给出五个办法'],
  ['生活', '滨江步道三期周末开放，从江湾一路走到白鹭洲'],
  ['政策', '契税补贴再延续一年，这些材料要提前准备'],
  ['新房', '交付季来了：收房当天一定要检查的12处细节'],
  ['楼市', '地铁2号线东延段试运行，沿线小区最快下月通车'],
  ['二手房', '满五唯一、满二，税费差多少？一张表看懂'],
  ['新房', '样板间里看不出来的五件事，置业顾问不会主动说'],
  ['生活', '云溪湖花海进入最佳观赏期，附赠停车攻略'],
  ['土拍', '南岭区推出低密度地块，容积率仅1.4'],
  ['政策', '以旧换新进入第二批，参与项目增至26个'],
  ['装修', '封阳台前先看这篇：哪些小区允许、哪些不行'],
  ['楼市', '本地人更爱买哪里？六区热度排行出炉'],
  ['二手房', '老小区加装电梯，底楼和顶楼房价怎么变'],
  ['新房', '公摊到底怎么算？拿两套真实户型给你对比'],
  ['生活', '北渡新城中学主体封顶，明年秋季招生'],
]

const size = { w: 750, h: 500 }
/**
 * Texts have to alternate, starting with a paragraph: odd places become headings. bodyOf keeps to
 * this by adding a heading only together with its text.
 */
const parts = (texts: readonly string[]) => texts.map((text, index) => (index % 2 ? `<h3>${text}</h3>` : `<p>${text}</p>`))

const prices = `<table><tr><th>区域</th><th>均价（元/㎡）</th><th>环比</th></tr><tr><td>临江区</td><td>15800</td><td>+0.4%</td></tr><tr><td>云溪区</td><td>12600</td><td>-0.2%</td></tr><tr><td>东湖新区</td><td>13900</td><td>+0.6%</td></tr></table>`

/** What an article tells of a project: its own lines, then a part on each thing that buyers ask about. */
const bodyOf = (project: Project & { id: number }) => project.id === FAMOUS_PROJECT ? famousArticle.map(text => fill(text, aboutProject(project))) : [
  project.intro,
  ...projectParagraphs.flatMap(([heading, texts]) =>
    choose(texts, aboutProject(project), 1, project.id).flatMap(({ text }) => [heading, fill(text, aboutProject(project))])),
]

/** What an article is about, where that can be seen; the others get a thing that goes with their headline. */
const sights: [RegExp, kind: PictureKind, text?: string][] = [
  [/花海/, 'lake'],
  [/步道/, 'aerial'],
  [/阳台/, 'room', '阳台'],
  [/三室怎么装/, 'room', '儿童房'],
  [/样板间里/, 'sample', '卧室'],
  [/中学/, 'school', '北渡新城中学'],
  [/电梯/, 'estate'],
  [/宅地|地块/, 'site'],
]

/** The pictures of an article: of a project the house itself and how one lives there, or the site while there is no more. */
function pictureFor(id: number, title: string, project: Project & { id: number } | undefined, index: number, size: { w: number; h: number }) {
  // Picture 0 goes by the bare id, so the thumb and the first of the photos share a name; the next
  // is 40003-1 for article 40003.
  const name = index ? `${id}-${index}` : id
  if (project)
    return project.saleState === 2
      ? photo('site', `${project.id}-${index}`, size)
      : index % 2
        ? photo('room', name, { ...size, text: ['客厅', '阳台', '厨房'][id % 3] ?? '' })
        : photo('facade', `${project.id}-${index + 8}`, size)
  // The first pattern that fits wins. Without one, the kind is news and the title is the text; a
  // pattern without a text of its own also falls back to the title.
  const [, kind = 'news', text = title] = sights.find(([part]) => part.test(title)) ?? []
  return photo(kind, name, { ...size, text })
}

/** A picture after the first lines, and another one in a long text. */
function body(kind: NewsKind, texts: readonly string[], picture: (index: number) => string) {
  const blocks = parts(texts)
  const shown = (index: number) => `<p><img src="${picture(index)}" alt=""></p>`
  if (blocks.length > 1) blocks.splice(1, 0, shown(0))
  // The length now includes the first picture, so this takes at least seven texts. Place 6 then
  // lies after the third paragraph and before the third heading, so no heading is cut off from its
  // text.
  if (blocks.length > 7) blocks.splice(6, 0, shown(1))
  return blocks.join('') + (kind === '楼市' ? prices : '')
}

/** The best-known project has been lived in for some months. */
const famousHeadline = (name: string) => `${name}交付八个月：住进去的人怎么说`

/**
 * A project for which no headline fits gets the one about life after the handing over, just as the
 * best-known project does.
 */
const projectNews = projects.rows.slice(0, 40).map((project): [NewsKind, string, number] => {
  const [headline] = choose(projectHeadlines, aboutProject(project), 1, project.id)
  return ['新房', project.id === FAMOUS_PROJECT || !headline ? famousHeadline(project.name) : fill(headline.text, aboutProject(project)), project.id]
})

export const articles = table(40001, [...headlines.map(([kind, title]) => [kind, title, 0] as const), ...projectNews], (id, [kind, title, projectId]) => {
  // Each row is 0.7 days older than the one before. The twenty fixed headlines come first, so the
  // first project article, 40021, is 14 days old.
  const time = daysAgo((id - 40001) * 0.7, int(7, 21), int(0, 59))
  const photos = photoArticles[title] ?? []
  const project = projects.get(projectId)
  const cover = (index: number) => pictureFor(id, title, project, index, { w: 480, h: 320 })
  return {
    kind,
    title,
    projectId,
    author: pick(['诺城楼市', '小诺看房', '江畔地产观察', '置业参考']),
    source: 'Veranto',
    thumb: cover(0),
    photos: times(photos.length ? 3 : pick([1, 1, 1, 3])).map(cover),
    body: body(kind, project ? bodyOf(project) : articleTexts[title] ?? [], index => pictureFor(id, title, project, index, size)),
    /** An article may be nothing but photos. */
    gallery: photos.map((text, index) => ({ text, picture: photo('lake', `${id}-${index}`, { w: 1000, h: 750 }) })),
    hits: int(300, 28000),
    time,
    top: chance(0.1),
  }
})

export type Article = typeof articles.rows[number]
