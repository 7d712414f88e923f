/** What the form starts from, and its limits. */
export const orderInfo = {
  order_count: 0,
  day_order_refresh: 0,
  have_order_refresh: 0,
  min_date: '',
  /** The wheels begin at this hour. */
  start_hour: 8,
  start_min: 0,
  refresh_hour: [''],
  refresh_min: [''],
  btn: '添加时间',
  btn2: '删除',
  max_fixed: 5,
  max_min: 180,
  allow_order: true,
  alert_message: '',
}

/** Refreshes happen at fixed times, or all the time from one to another. */
export const FIXED = 1
export const INTERVAL = 2

/** Times are minutes of the day. */
export const blankOrder = ({ start_hour, start_min }: typeof orderInfo) => ({
  start: '',
  end: '',
  days: ['每天', '周一', '周二', '周三', '周四', '周五', '周六', '周日'].map((name, value) => ({ name, value, checked: !value })),
  mode: FIXED,
  times: [start_hour * 60 + start_min],
  from: 480,
  to: 480,
  /** As it is typed. */
  interval: '',
})
type RefreshOrder = ReturnType<typeof blankOrder>

export const hourOf = (time: number) => Math.floor(time / 60)
export const minuteOf = (time: number) => time % 60

/** At least half an hour is left until this time of a day. */
const isAhead = (day: string, time: number) => momentOf(day) + time * 60_000 - Date.now() >= 1800_000

/** What isn't right yet, as the user reads it. */
export function wrongOrder({ start, end, mode, times, from, to, interval }: RefreshOrder, { max_min }: typeof orderInfo) {
  const minutes = Number(interval)
  return firstWrong({
    请先设置预约周期开始时间: start,
    请设置预约周期结束时间: end,
    预约周期结束时间不能早于开始时间: end >= start,
    ...(mode === FIXED
      ? {
          ...Object.fromEntries(times.map((time, index) => [`第${index + 1}条预约时间设置需大于第${index}条`, !index || time > times[index - 1]!])),
          预约时间需大于当前30分钟以上: isAhead(end, times.at(-1)!),
        }
      : {
          [`间隔时间在1-${max_min}之间`]: minutes >= 1 && minutes <= max_min,
          间隔结束时间需大于开始时间: to > from,
          间隔结束时间需大于当前30分钟以上: isAhead(end, to),
          间隔时间超过了预约时间范围: to - from >= minutes,
        }),
  })
}

/** The order as the portal reads it. */
export function orderFields({ start, end, days, mode, times, from, to, interval }: RefreshOrder) {
  const fixed = mode === FIXED ? times : []
  return {
    ref_type: mode,
    start_time: start,
    end_time: end,
    fixed_hour: fixed.map(hourOf).join(),
    fixed_minute: fixed.map(minuteOf).join(),
    num_fixed: fixed.length,
    start_hour: hourOf(from),
    start_minute: minuteOf(from),
    end_hour: hourOf(to),
    end_minute: minuteOf(to),
    interval_minute: interval,
    day: days[0]?.checked ? '1,2,3,4,5,6,7' : days.map(({ value, checked }) => (checked ? `${value},` : '')).join(''),
  }
}
