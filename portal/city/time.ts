/** The city's clock, wherever the portal runs. */
process.env.TZ = 'Asia/Shanghai'

export const MINUTE = 60000
export const HOUR = 60 * MINUTE
export const DAY = 24 * HOUR

/** The city lives today: its dates are told as days from now. What happened today is over by now, whatever its hour. */
export const daysAgo = (days: number, hour = 10, minute = 0) => {
  const now = Date.now()
  const time = new Date(now - days * DAY).setHours(hour, minute, 0, 0)
  return days < 0 ? time : Math.min(time, now - 10 * MINUTE)
}

/** The first Saturday after a day, at nine in the morning: weekend tours leave then. */
export const saturdayAfter = (time = Date.now()) => {
  const days = (12 - new Date(time).getDay()) % 7 + 1
  return new Date(time + days * DAY).setHours(9, 0, 0, 0)
}

/** When somebody speaks of what was published at this time: so many minutes later, yet this long ago, and never before it was there. */
export const spokenOf = (published: number, later: number, ago: number) =>
  Math.max(published + (later % 8 + 1) * MINUTE, Math.min(published + later * MINUTE, Date.now() - ago * MINUTE))

/** When somebody who was to write at this time does so: nobody writes before seven in the morning. What comes later stays later. */
export function awake(time: number) {
  const midnight = new Date(time).setHours(0, 0, 0, 0)
  const end = Math.min(Date.now(), midnight + DAY)
  const seven = midnight + 7 * HOUR
  return end > seven ? seven + (time - midnight) * (end - seven) / (end - midnight) : time
}

/** When a day began, today or so many days ago. */
export const midnight = (days = 0) => new Date(Date.now() - days * DAY).setHours(0, 0, 0, 0)

const two = (n: number) => String(n).padStart(2, '0')

export const day = (time: number) => {
  const date = new Date(time)
  return `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`
}

export const minute = (time: number) => {
  const date = new Date(time)
  return `${day(time)} ${two(date.getHours())}:${two(date.getMinutes())}`
}

export const second = (time: number) => `${minute(time)}:${two(new Date(time).getSeconds())}`

export const isToday = (time: number) => day(time) === day(Date.now())

/** How long ago, as lists show it. */
export const ago = (time: number) => {
  const minutes = Math.floor((Date.now() - time) / MINUTE)
  if (minutes < 1) return '刚刚'
  if (minutes < 60) return `${minutes}分钟前`
  if (minutes < 1440) return `${Math.floor(minutes / 60)}小时前`
  return minutes < 43200 ? `${Math.floor(minutes / 1440)}天前` : day(time)
}
