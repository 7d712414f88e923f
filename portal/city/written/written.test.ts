/*
 * Checks the texts written for the city and what the city makes of them. The parser is tried on a
 * small sample first, then the texts are matched against the things they can be said of, and last
 * the comments, answers and events in the shared `city` are searched for contradictions. Many
 * checks collect the offenders and compare them with an empty list, so a failure prints the texts
 * at fault.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { city } from '..'
import { aboutPlan, aboutProject, aboutSale } from '../about'
import { fits } from '../cast'
import { cons, projectHeadlines, projectParagraphs, pros, recommendations } from './editors'
import { homeQuestions, homeTalk } from './homes'
import { written, type Written } from './parse'
import { residentPosts } from './posts'
import { projectQuestions } from './projectQuestions'
import { siteReports } from './reports'
import { reviews } from './reviews'
import { planTalk } from './things'

// The city lives today.
beforeEach(() => void vi.useRealTimers())

test('lines are read with what has to be true, what pictures show, who speaks, and what follows', () => {
  // The lines stand at depths 0, 2, 4 and 0. The last one closes all three before it, so it
  // becomes a second text at the top and not a reply.
  const [first, second] = written(`
在售 !精装 | 客厅 厨房 | 标题 | 第一句
  > 回答
    < 谢谢
@2 第二句
`)
  expect(first).toMatchObject({ needs: ['在售', '!精装'], shows: ['客厅', '厨房'], title: '标题', text: '第一句', replies: [{ by: '>', text: '回答', replies: [{ by: '<', text: '谢谢' }] }] })
  expect(second).toMatchObject({ by: 2, text: '第二句', needs: [], replies: [] })
})

/**
 * Built while the file loads, because `test.each` needs its table before a test runs.
 */
const projects = city.projects.rows.map(aboutProject)
test.each<[string, Written[], ReturnType<typeof aboutProject>[]]>([
  ['projects', [...reviews, ...projectQuestions, ...Object.values(residentPosts).flat(), ...Object.values(siteReports).flat(), ...projectHeadlines, ...projectParagraphs.flatMap(([, texts]) => texts), ...recommendations, ...pros, ...cons], projects],
  ['homes for sale', [...homeTalk, ...homeQuestions], city.sales.rows.map(aboutSale)],
  ['floor plans', planTalk, city.floorplans.rows.map(aboutPlan)],
])('every text about %s can be said of one of them', (_, texts, things) => {
  expect(texts.filter(text => !things.some(thing => fits(text, thing))).map(({ text }) => text)).toEqual([])
})

test('nobody says the same twice, and nobody answers or asks themselves where they began', () => {
  // User and text form one key, so two residents may say the same, but one may not say it twice.
  const said = city.comments.where(({ userId }) => city.users.must(userId).group === 3).map(({ userId, text }) => `${userId} ${text}`)
  expect(said.filter((text, index) => said.indexOf(text) !== index)).toEqual([])
  expect(city.answers.where(({ askId, userId }) => city.asks.must(askId).userId === userId)).toEqual([])
  // JSON leaves out undefined fields and writes NaN as null, so these words can only match inside
  // a text, where a placeholder such as {name} was not filled in.
  expect(JSON.stringify([city.posts.rows, city.comments.rows, city.asks.rows, city.answers.rows, city.articles.rows])).not.toMatch(/\{\w+\}|undefined|NaN/)
})

test('nobody finds a home in two places, or looks for one beside it', () => {
  const bought = /交了定金|我签的那天|我家就选的|已经订了|我们去年买/
  const places = new Map<number, Set<string>>()
  // A set for each user: several comments on the same home count once, and a second home makes the
  // size 2.
  for (const { userId, about, objectId } of city.comments.where(({ text }) => bought.test(text))) places.set(userId, (places.get(userId) ?? new Set()).add(`${about} ${objectId}`))
  // Without enough buyers the two checks below would pass with nothing to look at.
  expect(places.size).toBeGreaterThan(5)
  expect([...places].filter(([, homes]) => homes.size > 1)).toEqual([])
  expect(city.comments.where(({ userId, text }) => places.has(userId) && /买不起|先关注着|等着它开盘/.test(text))).toEqual([])
})

test('a project goes its way in order: ground, floors, roofs, permit, sale, handing over', () => {
  const order = ['动工', '地下室完成', '出地面', '封顶', '预售许可证', '首次开盘', '脚手架', '通水通电', '交付']
  for (const { id } of city.projects.rows) {
    const events = city.moments.where(({ projectId }) => projectId === id).sort((a, b) => a.time - b.time).map(({ title }) => title)
    expect(new Set(events).size).toBe(events.length)
    // A stage that a project has not reached gives -1 and is dropped. Places 0, 2, 5 are in order;
    // 0, 5, 2 would fail.
    const places = order.map(word => events.findIndex(title => title.includes(word))).filter(place => place >= 0)
    expect(places, events.join()).toEqual([...places].sort((a, b) => a - b))
  }
  expect(city.moments.where(({ projectId }) => projectId === 101).length).toBeGreaterThan(20)
})
