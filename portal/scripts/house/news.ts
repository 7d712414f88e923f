/*
 * Answers the requests for a project's announcements, articles and dated events. Each handler
 * resolves the project, gathers its rows, lets ask.page cut and convert them, and adds a share
 * card that takes its text from the first row. Without rows that text is undefined, while the card
 * itself remains.
 */
import { city } from '../../city'
import { momentKinds } from '../../city/moments'
import { day } from '../../city/time'
import { share } from '../../links'
import { newsItem } from '../../rows'
import type { Ask } from '../../script'
import { projectFooter } from '../../shared/projectFooter'
import { page, projectOf } from './facts'

/**
 * Sorts the given array in place and returns the same one, so callers hand it the result of a
 * where.
 */
const newest = <T extends { time: number }>(rows: T[]) => rows.sort((a, b) => b.time - a.time)

/** What the sales office has announced. */
export function detail_dongtai_list(ask: Ask) {
  const project = projectOf(ask)
  const notes = newest(city.salesNotes.where(({ projectId }) => projectId === project.id))
  return {
    ...ask.page(notes, ({ time, text }) => ({ pub_date: day(time), notes: text })),
    share: share(page('house_sales', project), `${project.name}最新动态`, notes[0]?.text, project.thumb),
  }
}

/** Articles about the project, and those that everybody reads who buys a home. */
export function detail_news_list(ask: Ask) {
  const project = projectOf(ask)
  const own = city.articles.where(({ projectId }) => projectId === project.id)
  // General articles only fill up a list that has articles of its own; without those the project's
  // list stays empty.
  const general = own.length ? city.articles.where(({ kind, projectId }) => !projectId && ['新房', '楼市', '政策'].includes(kind)) : []
  // The project's own articles go before the general ones, so they come on the earliest pages.
  return {
    ...ask.page([...own, ...general], newsItem),
    share: share(page('house_news', project), `${project.name}楼盘资讯`, own[0]?.title, project.thumb),
  }
}

/** The project's dated events, by kind. */
export function house_time(ask: Ask) {
  const project = projectOf(ask)
  const all = newest(city.moments.where(({ projectId }) => projectId === project.id))
  // The cid counts from 1. Zero leads to index -1, which finds no kind, and so all events are
  // listed, as with a number past the end.
  const kind = momentKinds[ask.number('cid') - 1]
  // Counts come from all events, not from the filtered ones, so they don't change with the chosen
  // kind. Kinds without events are dropped after numbering: if the first has none, the second
  // still has val 2.
  return {
    ...ask.page(kind ? all.filter(moment => moment.kind === kind) : all, moment => ({
      pubdate: day(moment.time),
      periodname: moment.kind,
      title: moment.title,
      notes: moment.text,
      units: city.floorplans
        .some(moment.planIds)
        .map(({ id, layout, area, thumb }) => ({ url: `/pagesB/index/house_units_detail?id=${id}`, unitsText: layout, areaText: `${area}㎡`, thumb })),
      remark: moment.remark,
    })),
    info: projectFooter(project, ask.number('uid')),
    cateItem: [
      { name: '全部', val: 0, count: all.length },
      ...momentKinds.map((name, index) => ({ name, val: index + 1, count: all.filter(({ kind }) => kind === name).length })).filter(({ count }) => count),
    ],
    share: share(page('house_time', project), `${project.name}楼盘时刻`, all[0]?.title, project.thumb),
  }
}
