/*
 * Makes a sheet of the ticked homes on the portal, lets its title and cover be changed, and passes
 * it on as a card. `sheet` holds the title and picture that the portal has taken, while `title`
 * and `cover` follow the user; `isReady` compares the two sides, and `send` goes no further until
 * they agree. Saves run apart from each other, so an answer is first held against the round or the
 * sheet it was asked for.
 */
import { passedOn, type PassedOn } from '../records'
import { oops, SCRIPT } from '../script'
import type { Library } from '../useLibrary'
import { cardOf, passOn } from './passOn'

const wrongTitle = '分享标题长度10-24个字!'
/**
 * Both ends count: 10 and 24 characters pass, 9 and 25 don't.
 */
const isTitle = ({ length }: string) => length >= 10 && length <= 24
const tell = (text: string) => showToastNone(text, 2500)

/** The sheet of homes that is being made for a customer: its title and its cover are saved as they change. */
export function useSheet({ ticks }: Library) {
  const { after } = usePageTools()
  const sheet = ref<PassedOn>()
  const title = ref('')
  const typed = computed(() => strTrim(title.value, true))
  const isReady = computed(() => Boolean(sheet.value?.id && sheet.value.img) && typed.value === sheet.value?.title)

  const cover = usePictures({ max: 1, maxSize: 10, tooBig: () => '图片不能大于10M!', quality: 85, changed: saveCover })
  let stopWaiting = () => {}

  function close() {
    stopWaiting()
    sheet.value = undefined
  }
  /** Each round of ticking has its own sheet. */
  let round = 0
  // Runs in step with the flag, so an answer that arrives right after it already finds the new
  // round.
  watch(() => ticks.on, () => {
    round++
    close()
  }, { flush: 'sync' })

  const { submit: make } = useSubmit(async () => {
    const ids = ticks.ticked.map(({ id }) => id)
    if (!ids.length) return tell('至少要选择1个房源!')
    if (ids.length > 20) return tell('单次分享不得超过20个房源!')
    const mine = round
    const reply = await ask(SCRIPT, { act: 'patch_share_save', ids: ids.join() }, { ...outcome, share_data: passedOn })
    if (mine !== round) return
    if (!reply) return showToastNone(oops)
    if (reply.status !== 'success') return tell(reply.message)
    sheet.value = reply.share_data
    title.value = reply.share_data.title
    cover.clear()
    cover.keep([reply.share_data.img])
  }, { busy: '请稍后...' })

  /** One title is saved at a time; what was typed meanwhile comes next. */
  const saving = { now: false, next: false }
  async function saveTitle() {
    // Both are taken before the request, so what is typed during it isn't noted as saved.
    const [mine, share_title] = [sheet.value, typed.value]
    if (!mine || share_title === mine.title) return
    if (!isTitle(share_title)) return tell(wrongTitle)
    if (saving.now) {
      saving.next = true
      return
    }
    saving.now = true
    const reply = await ask(SCRIPT, { act: 'patch_share_save_title', id: mine.id, share_title }, outcome, { timeout: 10000 })
    saving.now = false
    if (sheet.value === mine) {
      if (reply?.status === 'success') Object.assign(mine, { title: share_title, desc: share_title })
      else tell(reply?.message ?? '网络错误,请稍后重试!')
    }
    // The next call reads the sheet and the title anew, and returns at once if that title is
    // already saved. It runs up to its own request before the flag below is reset.
    if (saving.next) saveTitle()
    saving.next = false
  }

  async function saveCover() {
    const mine = sheet.value
    const [file] = cover.fresh
    if (!mine) return
    // Without a picture `isReady` is false, so nothing can be sent during the upload, after a
    // failed one or once the cover is removed.
    mine.img = ''
    if (!file) return
    const reply = await ask(SCRIPT, { act: 'patch_share_save_img', id: mine.id }, { ...outcome, img: '' }, { file, busy: '...', mask: true })
    if (sheet.value !== mine) return
    cover.clear()
    if (reply?.status !== 'success') return tell(reply?.message ?? '网络错误,请稍后重试!')
    mine.img = reply.img
    cover.keep([reply.img])
  }

  const { submit: send } = useSubmit(async () => {
    const mine = sheet.value
    if (!mine?.id) return tell('分享内容准备中,请稍后重试!')
    if (!isReady.value) {
      if (!isTitle(typed.value)) return tell(wrongTitle)
      // The sheet has an id here, so if its title is saved too, the picture is what is missing.
      if (typed.value === mine.title) return tell('请先定义分享封面!')
      // One that didn't get through is tried again.
      saveTitle()
      return tell('分享标题尚未保存成功,请稍后!')
    }
    ask(SCRIPT, { act: 'patch_share_save_log', id: mine.id }, outcome)
    await passOn('wx', cardOf(mine))
    if (sheet.value === mine) ticks.end()
  }, { silent: true })

  return reactive({
    open: computed(() => Boolean(sheet.value)),
    title,
    cover,
    isReady,
    make,
    send,
    close,
    // Each change calls off the save that was still waiting, so a pause in typing is what leads to
    // a request.
    type(text: string) {
      title.value = text
      stopWaiting()
      stopWaiting = after(450, saveTitle)
    },
  })
}
