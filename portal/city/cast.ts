import { photo } from '../photo'
import type { About } from './about'
import { random } from './random'
import { RESIDENT, TRIAL_RESIDENT, inGroup, isSeeker } from './users'
import type { Written } from './written/parse'

const names = (text: string) => [...text.matchAll(/\{(\w+)\}/g)].map(([, name = '']) => name)
const canTell = ({ title, text }: Written, { told }: About) => names(title + text).every(name => Object.hasOwn(told, name))

/** The text as it is said of this thing. */
export const fill = (text: string, { told }: About) => text.replace(/\{(\w+)\}/g, (_, name: string) => String(told[name] ?? ''))

/** Whether a text can be said of a thing. */
export const fits = (text: Written, about: About) =>
  canTell(text, about) && text.needs.every(need => need.startsWith('!') ? !about.is.includes(need.slice(1)) : about.is.includes(need))

/** Everything that can be said of a thing, as it is said of it. */
export const sayable = (texts: readonly Written[], about: About) => texts.filter(text => fits(text, about)).map(({ text }) => fill(text, about))

const uses = new Map<Written, number>()

/** Some texts that can be said of a thing; those that have been said least come first. */
export function choose(texts: readonly Written[], about: About, count: number, seed: number) {
  const { next } = random(seed)
  const found = texts
    .filter(text => fits(text, about))
    .map(text => ({ text, order: (uses.get(text) ?? 0) + next() }))
    .sort((a, b) => a.order - b.order)
    .slice(0, Math.max(0, count))
    .map(({ text }) => text)
  found.forEach(text => uses.set(text, (uses.get(text) ?? 0) + 1))
  return found
}

/** Women have odd ids, as their portraits show. */
const onlyWomen = /老公|闺蜜/
const onlyMen = /老婆|丈母娘/
/** Who says so has found a home, and hasn't found another one elsewhere. */
const settled = /订了|交了定金|以后就是邻居|我住(这里|对面|二楼)|我家(就选|就是|楼)|我们也是|我们去年买|我选了|我没买|我签的|最后定下来|结果.*我买了|搬进来|入住/
/** Who says so is still looking for one. */
const looking = /买不起|先关注着|等着它开盘|没抢到|还在犹豫|还差一点首付|这么纠结|预算就这么多/
/** What doesn't fit the seeker. */
const notOfSeeker = /签约|装修|我们|我家|我妈|爸妈|孩子|女儿|儿子|业主|买了|上周这套|顾问/

const homes = new Map<number, string>()
const seekers = new Set<number>()
const said = new Map<number, Set<Written>>()
const words = new Map<number, number>()
const present = new Map<string, Set<number>>()

/** All that whoever begins with this text says in the talk that follows. */
const ownWords = (text: Written): string => [text.text, ...repliesOf(text).filter(({ by }) => by === '<').map(({ text }) => text)].join('\n')
const repliesOf = (text: Written): Written[] => text.replies.flatMap(reply => [reply, ...repliesOf(reply)])

/** A resident who could have written this, hasn't spoken at this place yet, and nowhere else said the same. */
export function somebody(text: Written, place: string, seed: number): number {
  const { next } = random(seed)
  const here = present.get(place) ?? new Set()
  const told = ownWords(text)
  const isSettled = settled.test(told)
  const isLooking = !isSettled && looking.test(told)
  const could = inGroup(RESIDENT).filter(({ id }) => !here.has(id) && !said.get(id)?.has(text)
    && !(onlyWomen.test(told) && id % 2 === 0) && !(onlyMen.test(told) && id % 2)
    && !(isSettled && (seekers.has(id) || homes.has(id) && homes.get(id) !== place)) && !(isLooking && homes.has(id))
    && !(isSeeker(id) && (isSettled || notOfSeeker.test(told))))
  const [first] = could
    .map(({ id }) => ({ id, order: (words.get(id) ?? 0) + next() * 4 - (isLooking && seekers.has(id) ? 20 : 0) }))
    .sort((a, b) => a.order - b.order)
  const id = first?.id ?? inGroup(RESIDENT).at(-1)?.id ?? TRIAL_RESIDENT
  if (isSettled) homes.set(id, place)
  if (isLooking) seekers.add(id)
  speaks(id, place, text)
  return id
}

/** Notes who has said what, and where. */
export function speaks(id: number, place: string, text: Written) {
  words.set(id, (words.get(id) ?? 0) + 1)
  said.set(id, (said.get(id) ?? new Set()).add(text))
  present.set(place, (present.get(place) ?? new Set()).add(id))
}

/** What a picture can show, and which kind of picture that is. */
const scenes: Record<string, (key: string, projectId: number, size: { w: number; h: number }) => string> = {
  楼: (key, projectId, size) => photo('facade', `${projectId || key}-${key.length + 3}`, size),
  小区: (key, _, size) => photo('estate', key, size),
  湖: (key, _, size) => photo('lake', key, size),
  平面图: (_, projectId, size) => photo('siteplan', projectId, size),
  工地: (_, projectId, size) => photo('site', projectId, size),
}

/** The pictures of a text, by what they show: rooms of a sample flat, or of somebody's own home. */
export function pictures({ shows }: Written, key: string, { projectId = 0, school = '', own = false, river = false, w = 960, h = 720 } = {}) {
  return shows.filter(show => show !== '片').map((show, index) => {
    const id = `${key}-${index}`
    const scene = scenes[show]
    if (scene) return scene(id, projectId, { w, h })
    if (show === '学校') return photo('school', id, { w, h, text: school })
    if (['改造前后', '刷墙', '选色'].includes(show)) return photo('renovation', id, { w, h, text: show })
    // What nobody can take a picture of.
    if (['合同', '月供', '行情', '地铁'].includes(show)) return photo('news', id, { w, h, text: show })
    // The large windows of sample flats look out on the river.
    return photo(own || (show === '客厅' && !river) ? 'room' : 'sample', id, { w, h, text: show })
  })
}
