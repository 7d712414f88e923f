import { city } from '../city'
import { messagesOf } from '../city/conversations'
import { isNew } from '../city/customers'
import { rentsBy, salesBy, type Rent, type Sale } from '../city/listings'
import { hitsBetween } from '../city/looks'
import { DAY, MINUTE, midnight } from '../city/time'

/** What an agent's work comes to. Whoever tells of agents takes it from here, so that all pages tell the same. */

const by = (userId: number) => (row: { userId: number }) => row.userId === userId

/** All homes that an agent has ever published: looks at them still count when they are off the market. */
export const homesOf = (userId: number): (Sale | Rent)[] => [...city.sales.where(by(userId)), ...city.rents.where(by(userId))]

export const visitsTo = (homes: (Sale | Rent)[], from: number, to?: number) => homes.reduce((sum, home) => sum + hitsBetween(home, from, to), 0)

/** Those who have written to an agent since a time: how much, about which homes, and how long the first answer took. */
export const talksSince = (userId: number, from: number) => city.conversations.where(({ otherId }) => otherId === userId).flatMap(({ id, askerId }) => {
  const said = messagesOf(id).filter(({ time }) => time >= from).sort((a, b) => a.time - b.time)
  const questions = said.filter(message => message.userId === askerId)
  const [first] = questions
  if (!first) return []
  const answers = said.filter(message => message.userId === userId && message.time >= first.time)
  return [{
    questions: questions.length,
    answers: answers.length,
    homes: said.flatMap(({ content }) => /^usedhouse\|(\d+)$/.exec(content)?.[1] ?? []),
    wait: answers[0] ? answers[0].time - first.time : Infinity,
  }]
})

/** The first answer came within five minutes. */
export const isQuick = ({ wait }: { wait: number }) => wait <= 5 * MINUTE

/** What an agent has published for others to watch and read, everywhere or about one estate. */
export const worksOf = (userId: number, estateId = 0) => [
  ...city.posts.where(by(userId)).map(({ projectId, plays, time }) => ({ placeId: projectId, plays, time })),
  ...city.listingVideos.where(by(userId)).map(({ saleId, plays, time }) => ({ placeId: city.sales.must(saleId).estateId, plays, time })),
].filter(({ placeId }) => !estateId || placeId === estateId)

/** How many of them are so, in percent; of none nobody can say. */
export const partOf = <T>(all: T[], isSo: (one: T) => boolean, none = 0) => all.length ? Math.round(100 * all.filter(isSo).length / all.length) : none

/** How well an agent serves: each part in percent, and the points that it brings of a hundred. */
export function serviceOf(userId: number) {
  const homes = [...salesBy(userId), ...rentsBy(userId)]
  const parts: [name: string, most: number, percent: number][] = [
    ['资质认证', 10, city.users.must(userId).certified ? 100 : 0],
    ['微聊回复', 25, partOf(talksSince(userId, midnight(30)), isQuick, 100)],
    ['客户跟进', 10, partOf(city.customers.where(by(userId)), note => !isNew(note), 100)],
    ['房源质量', 25, partOf(homes, ({ has, photos }) => has.video || has.vr || photos.length > 6)],
    ['房源活跃', 20, partOf(homes, ({ refreshed }) => refreshed > Date.now() - 7 * DAY)],
    ['内容发布', 10, Math.min(100, 20 * worksOf(userId).filter(({ time }) => time > midnight(30)).length)],
  ]
  const items = parts.map(([name, most, percent]) => ({ name, percent, value: Math.round(most * percent / 10) / 10 }))
  return { items, total: Math.round(items.reduce((sum, { value }) => sum + value, 0)) }
}
