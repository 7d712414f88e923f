/*
 * Handles refreshes of listings that are ordered ahead: the settings of the form, the order, the
 * list of orders and calling one off. An order is read into a Schedule, held against the rules and
 * the day's allowance, and only then written to the refreshes table. madeBy is applied to every
 * new refresh and sentBefore looks through the same table, which is how a repeated request is
 * recognised. The list reads that table, and cancelling changes a row's state in place.
 */
import { limits, usedBy } from '../../city/desk'
import { listingOf } from '../../city/offering'
import { againstOrder, everyMinutes, orderLimits, orderRefreshes, refreshes, type Schedule } from '../../city/refreshes'
import { times } from '../../city/table'
import { HOUR, day, minute } from '../../city/time'
import { done, refused, type Ask } from '../../script'
import { madeBy, sentBefore } from '../../shared/sentBefore'
import { ownListing } from '../user/desk'

/**
 * Stays at 0 even if more orders were used than the limit allows.
 */
const ordersLeft = ({ member }: Ask) => Math.max(0, limits.orders - usedBy(member.id).orders)
const usedUp = `今天的${limits.orders}次预约已用完，请明天再来`

/** What the form of scheduled refreshes starts from. */
export function orderRefersh_new(ask: Ask) {
  const { firstHour, lastHour, fixed, interval, ahead } = orderLimits
  const left = ordersLeft(ask)
  // min_date comes from a clock set forward, with ahead counted in minutes. If lastHour were 22
  // and ahead 30, it would run 2.5 hours early: at 21:20 the date is still today, at 21:40 it is
  // tomorrow.
  return {
    status: 'success',
    order_count: ask.numbers('ids').length,
    day_order_refresh: limits.orders,
    have_order_refresh: left,
    // Late in the evening nothing is left of the day.
    min_date: day(Date.now() + (24 - lastHour + ahead / 60) * HOUR),
    start_hour: firstHour,
    start_min: 0,
    refresh_hour: times(lastHour - firstHour + 1).map(hour => `${firstHour + hour}时`),
    refresh_min: times(60).map(minute => `${minute}分`),
    btn: '添加时间',
    btn2: '删除',
    max_fixed: fixed,
    max_min: interval,
    allow_order: left > 0,
    alert_message: left ? '' : usedUp,
  }
}

/** Fields of an hour and a minute, as minutes of the day. */
const clock = (ask: Ask, name: string) => ask.number(`${name}_hour`) * 60 + ask.number(`${name}_minute`)

function scheduleIn(ask: Ask): Schedule {
  // A date and time without a zone is read as local time, so this is midnight where the server
  // runs.
  const date = (name: string) => new Date(`${ask.text(name)}T00:00`).getTime()
  // Hours and minutes pair up by position: '9,10' with '30,0' gives 570 and 600, as minutes of the
  // day.
  const fixed = ask.list('fixed_hour').map((hour, index) => Number(hour) * 60 + Number(ask.list('fixed_minute')[index]))
  const minutes = ask.number('ref_type') === 2 ? everyMinutes(clock(ask, 'start'), clock(ask, 'end'), ask.number('interval_minute')) : fixed
  return { from: date('start_time'), to: date('end_time'), weekdays: ask.numbers('day'), minutes }
}

/** Whether nothing of an order has been called off. */
const stands = (one?: { order: number }) => one && refreshes.where(({ order }) => order === one.order).every(({ state }) => state !== 'cancelled')

/** Orders refreshes, or only tells whether they could be ordered. */
export function patchOrderRefresh_new(ask: Ask) {
  const listings = ask.numbers('ids').map(id => ownListing(ask, id))
  const schedule = scheduleIn(ask)
  const reply = done(`已为${listings.length}个房源预约刷新`)
  // A repeat of an order that still stands gets the same reply before any check, so it neither
  // orders twice nor fails on the allowance that the first one used. Once any refresh of that
  // order is cancelled, the same request counts as a new order.
  if (stands(sentBefore(ask, refreshes.rows))) return reply
  // The allowance is looked at only if the rules raise no objection, so their message goes first.
  const why = againstOrder(listings, schedule) || (ordersLeft(ask) ? '' : usedUp)
  if (why) return refused(why)
  // A trial passes every check above and stops just before anything is written.
  if (ask.number('ref_msg_type') === 2) return done('可以预约')
  orderRefreshes(listings, schedule).forEach(refresh => madeBy(ask, refresh))
  return reply
}

const states = { waiting: 0, done: 1, cancelled: 2 }

/** The refreshes that somebody has ordered: first those to come, the next one at the top, then the latest. */
export function orderRefreshList(ask: Ask) {
  // Refreshes whose order is 0 did not come from this form's orders and are left out.
  const rows = refreshes.where(({ userId, order }) => order > 0 && userId === ask.user?.id)
  // Read once, so that each row falls on exactly one side even if time moves on between the two
  // filters.
  const now = Date.now()
  const [ahead, past] = [rows.filter(({ time }) => time > now), rows.filter(({ time }) => time <= now)]
  // With 10:00 as now, refreshes at 8:00, 9:00, 11:00 and 12:00 are listed as 11:00, 12:00, 9:00,
  // 8:00.
  const sorted = [...ahead.sort((a, b) => a.time - b.time), ...past.sort((a, b) => b.time - a.time)]
  return ask.page(sorted, ({ id, listingId, time, state }) => ({ id, title: listingOf(listingId)?.title, refresh_time: minute(time), is_do: states[state] }))
}

export function cancelOrderRefresh(ask: Ask) {
  const refresh = refreshes.get(ask.number('id'))
  // An unknown id and somebody else's refresh get the same answer, as a missing refresh has no
  // userId to match.
  if (refresh?.userId !== ask.member.id) return refused('没有找到这次预约')
  if (refresh.state !== 'waiting') return refused(refresh.state === 'done' ? '该房源已刷新，不能取消' : '该预约已取消')
  // The row is kept with its new state, so the list still shows it and stands can tell that its
  // order was broken.
  refresh.state = 'cancelled'
  return done('预约已取消')
}
