import { stayAwake } from '@/platform/awake'
import type { LivePusher } from '@/platform/live/pusher'
import { connection } from '@/platform/network'
import { reportStatus } from './reportStatus'

type Status = 'living' | 'pause' | 'stop'

interface Broadcast {
  id: number
  /** There once the page has been drawn. */
  pusher: () => LivePusher | undefined
  url: () => string
  /** It has come on air. */
  onAir: () => void
}

const tell = (text: string) => showToastNone(text, 5000)

/** A broadcast from its start to its end, over losses of the network. The portal hears of each change. */
export function useBroadcast({ id, pusher, url, onAir }: Broadcast) {
  const { after, isClosed } = usePageTimers()
  const status = ref<Status | 'wait'>('wait')
  const isOn = computed(() => status.value === 'living' || status.value === 'pause')
  let lost = false
  let sleep = () => {}
  let last: Promise<unknown> = Promise.resolve()

  /** One operation of the pusher ends before the next begins. */
  function inTurn(run: () => Promise<unknown>) {
    last = last.then(run, run)
    return last
  }

  function become(next: Status) {
    status.value = next
    void reportStatus(id, next)
  }

  async function push() {
    const device = pusher()
    device?.stopPreview()
    if (!(await device?.startPreview()) || !(await device?.start(url())) || isClosed()) return false
    become('living')
    sleep()
    sleep = stayAwake()
    onAir()
    // What was lost meanwhile has told nobody.
    if (!connection.isUp()) follow(false)
    return true
  }

  /** Shows the picture before the broadcast. */
  const preview = () => inTurn(async () => void (isOn.value || (await pusher()?.startPreview())))

  const start = () =>
    inTurn(async () => {
      if (isOn.value) return
      const began = await push()
      if (!isClosed()) tell(began ? '直播已开始' : '直播开启失败,请退出APP重新进入开始')
    })

  const stop = () =>
    inTurn(async () => {
      if (!isOn.value) return
      const stopped = await pusher()?.stop()
      if (stopped) become('stop')
      else status.value = 'stop'
      sleep()
      tell(stopped ? '直播已结束' : '直播结束失败')
    })

  const pause = () =>
    inTurn(async () => {
      if (status.value !== 'living') return
      if (!(await pusher()?.stop())) return tell('直播暂停失败')
      become('pause')
      tell('网络太差,直播暂停中...')
      // By now it may be back, and no further word of it will come.
      if (connection.isUp()) follow(true)
    })

  const resume = () =>
    inTurn(async () => {
      if (status.value !== 'pause') return
      const began = await push()
      if (!isClosed()) tell(began ? '网络正常,直播已恢复' : '直播恢复失败')
    })

  function follow(isUp: boolean) {
    if (!isUp && status.value === 'living') {
      lost = true
      pause()
    } else if (isUp && lost && status.value === 'pause') {
      lost = false
      after(500, resume)
    }
  }

  onUnmounted(connection.on('change', follow))

  onPageUnload(async () => {
    sleep()
    const wasOn = isOn.value
    if ((await pusher()?.close()) && wasOn) become('stop')
  })

  return { status, isOn, preview, start, stop }
}
