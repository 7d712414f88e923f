import { setStorage } from '@/platform/storage'

const QUIET = 'esfLoveTips'

const home = { url: '', photo: '', title: '', price: '', units: '', area: '' }
const loveData = { list: [home], topimg: '', accept: '', accepturl: '', cancel: '' }

/** Homes that the user may like, offered once to whoever is about to leave the hub. `delay` tells for how many seconds they then don't come again. */
export function useLove(delay: () => number) {
  const { reply, reload } = useReply('/esf_love.php', () => ({ ac: 'listpop' }), loveData, { auto: false })
  const shown = ref(false)
  let offered = false
  onPageShow(reload)

  const mayCome = () => reply.value.list.length > 0 && !offered && !(delay() > 0 && Date.now() < Number(getCache(QUIET)))

  onBackPress(mayCome, () => (shown.value = offered = true))

  function close() {
    shown.value = false
    if (delay() > 0) setStorage(QUIET, String(Date.now() + delay() * 1000))
  }

  return reactive({ data: reply, shown, close })
}
