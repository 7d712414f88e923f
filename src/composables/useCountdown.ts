import { twoDigits } from '@/common/format'
import { usePageTimers } from './usePageTimers'

/** A moment of a reply by the city's clock, wherever the phone is: "2026-05-01 08:00:00", with "/" or "T" as well, a day alone, or seconds since 1970. */
export function momentOf(value: string | number) {
  const number = Number(value)
  if (value !== '' && Number.isFinite(number)) return number * 1000
  return new Date(`${String(value).replaceAll('-', '/').replace('T', ' ')} GMT+0800`).getTime() || 0
}

/** The time left until a moment, as numbers and two-digit texts, every second. */
export function useCountdown(end: () => string | number) {
  const left = ref(0)
  const { every } = usePageTimers()
  let stop = () => {}

  function tick() {
    left.value = Math.max(0, Math.floor((momentOf(end()) - Date.now()) / 1000))
    if (!left.value) stop()
  }

  function start() {
    stop()
    if (!end()) return (left.value = 0)
    stop = every(1000, 'unload', tick)
    tick()
  }

  watch(end, start, { immediate: true })

  return reactive({
    left,
    start,
    /** Leaves the time as it stands. */
    stop: () => stop(),
    over: computed(() => left.value === 0),
    day: computed(() => twoDigits(Math.floor(left.value / 86400))),
    hour: computed(() => twoDigits(Math.floor(left.value / 3600) % 24)),
    minute: computed(() => twoDigits(Math.floor(left.value / 60) % 60)),
    second: computed(() => twoDigits(left.value % 60)),
  })
}
