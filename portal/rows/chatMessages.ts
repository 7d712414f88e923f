/*
 * Turns a stored message into what one of the two people in a chat sees. `chatMessage` looks up
 * the speaker, adds a card or a report when `mtype` asks for one, and works out side, read mark
 * and time for the given viewer, so the same message gives different results for the two. Cards
 * are built from the tables at the moment of reading and show the present price and title, not
 * those of the time of sending.
 */
import { city } from '../city'
import { nameFor } from '../city/customers'
import type { Message } from '../city/conversations'
import { guideOf, unitPrice } from '../city/floorplans'
import { DAY, ago, day, isToday, minute } from '../city/time'
import { RESIDENT } from '../city/users'
import { link } from '../links'
import { photo } from '../photo'
import { own } from '../script'
import { shopPriceText } from './listings'

type Row = Message & { id: number }

/** Things that are sent as cards, by the words that clients have for them. Of what is gone there is no card. */
const cards: Record<string, (id: number) => object | undefined> = {
  // A project without a price sends an empty text, so that no 0 is shown.
  newhouse(id) {
    const project = city.projects.get(id)
    return (
      project && {
        type: 'newhouse',
        url: link.project(id),
        thumb: project.thumb,
        hname: project.name,
        haddress: project.address,
        price: project.price || '',
        tags: project.tags.join(' '),
      }
    )
  },
  usedhouse(id) {
    const sale = city.sales.get(id)
    return sale && { type: 'usedhouse', id, url: link.sale(id), thumb: sale.thumb, title: sale.title, price: sale.price, units: sale.layout, area: sale.area }
  },
  shop(id) {
    const shop = city.shops.get(id)
    return (
      shop && {
        type: 'shop',
        url: link.shop(shop.kind, id),
        thumb: shop.thumb,
        title: shop.title,
        price: shopPriceText(shop),
        area: shop.area,
        desc: shop.type,
      }
    )
  },
  unitsdetail(id) {
    const plan = city.floorplans.get(id)
    return (
      plan && {
        type: 'units',
        url: link.floorplan(id),
        thumb: plan.thumb,
        unitsText: plan.layout,
        areaText: `${plan.area}㎡`,
        price: unitPrice(plan),
        tags: city.projects.must(plan.projectId).name,
      }
    )
  },
  audiounits(id) {
    const plan = city.floorplans.get(id)
    return plan && { type: 'audiounits', id, url: link.floorplan(id), thumb: plan.thumb, audio: guideOf(plan) }
  },
  // An article need not belong to a project, in which case the name stays empty.
  news(id) {
    const article = city.articles.get(id)
    return (
      article && {
        type: 'news',
        url: link.article(id),
        thumb: article.thumb,
        title: article.title,
        time_diff: ago(article.time),
        hname: city.projects.get(article.projectId)?.name ?? '',
        tags: article.kind,
      }
    )
  },
  video(id) {
    const video = city.videos.get(id)
    return video && { type: 'video', url: link.video(id), thumb: video.thumb, tags: video.title }
  },
  live(id) {
    const live = city.lives.get(id)
    return live && { type: 'live', url: link.live(id), thumb: live.thumb, tags: live.title }
  },
  authphone: () => ({ type: 'authphone' }),
}

/**
 * The content is a kind and an id, as in `newhouse|101`, which calls `cards.newhouse(101)`. An
 * unknown kind gives undefined, and `own` keeps inherited names such as `toString` from counting
 * as kinds. `authphone` needs no id.
 */
export function cardOf(content: string) {
  const [kind = '', id] = content.split('|')
  return own(cards, kind)?.(Number(id))
}

/**
 * The score runs from 8.0 to 9.4 and stays the same for the same hits: 1207 hits leave 7, and (7 +
 * 80) / 10 is 8.7.
 */
function report(id: number) {
  const project = city.projects.must(id)
  return {
    title: `${project.name}分析报告`,
    labels: project.tags,
    topimg: photo('aerial', id, { w: 700, h: 320 }),
    text1: `综合评分${(project.hits % 15 + 80) / 10}分，超过本区域八成楼盘`,
    text2: '报告由置业顾问团队整理，包含配套、户型和价格走势。',
    url: link.project(id),
    btn: '查看完整报告',
  }
}

/** When something was said, as short as it is clear. */
function spoken(time: number) {
  // `minute` gives date and time in one text; cutting 11 characters leaves the time, cutting 5
  // drops only the year.
  if (isToday(time)) return minute(time).slice(11)
  // A time from yesterday falls on today once a day is added.
  if (isToday(time + DAY)) return `昨天 ${minute(time).slice(11)}`
  return day(time).slice(0, 4) === day(Date.now()).slice(0, 4) ? minute(time).slice(5) : minute(time)
}

/** A message as one of the two sees it. */
export function chatMessage(message: Row, viewerId: number) {
  const { id, chatid, userId, type, mtype, content, width, height, length, time, readBy } = message
  const speaker = city.users.get(userId)
  // Without a known speaker the message counts as one of the system, with the logo as its picture
  // and group 0.
  const { headimg = '/static/img/logoc2025.png', group = 0 } = speaker ?? {}
  const mySelf = userId === viewerId
  const isText = mtype === 'text'
  const card = mtype === 'card' ? cardOf(content) : mtype === 'home_report' ? report(Number(content)) : undefined
  // `isread` depends on the side: one's own message has 1 once anybody has read it, the other's
  // has 2 once this viewer has, and both have 0 before.
  return {
    id, chatid, type, mtype, mySelf, uid: userId, cuid: userId, content, contents: isText ? content : '',
    ...card && { card },
    iwidth: width, iheight: height, vlength: length,
    isread: mySelf ? Number(readBy.length > 0) : readBy.includes(viewerId) ? 2 : 0,
    pubtime: spoken(time),
    headimg, nickname: speaker ? nameFor(viewerId, speaker) : '系统消息',
    /** Whoever advises can have answers to a customer's question suggested. */
    ai_propose: isText && !mySelf && group === RESIDENT && (city.users.get(viewerId)?.group ?? RESIDENT) !== RESIDENT,
    ai_reply_propose: [],
  }
}
