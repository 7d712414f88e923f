import type { FilterOption } from '@/common/filterOptions'
import { appEvents } from '@/frame/events'

const postBase = {
  channels: [filterOption],
  /** With channels these are groups, each with the labels of one; else they are labels. */
  labels: [{ ...filterOption, data: [filterOption] }],
  tips: '',
  pressquality: 0,
  videoSizeLimit: 60,
}

/** A consultant's post belongs to the project that the address names. */
const OF_CONSULTANT = 9

/** What the forms for posts share, for `<post-form>`: a text, what it is about, and its label. `asked` are further fields for the form's base. */
export function usePostForm(pubtype: 'tp' | 'video', asked = {}) {
  const page = usePage({ visit: ({ hid = 0 }) => ({ type: 1, hid }) })
  goToLogin()
  const ctype = page.number('ctype', OF_CONSULTANT)
  const form = reactive({ hid: page.text('hid', '0'), hname: page.text('hname'), content: '' })
  const choose = useHouseChoice(({ hid, hname }) => Object.assign(form, hid && { hid: String(hid) }, hname && { hname }))

  const channels = ref<FilterOption[]>([])
  const labels = ref<FilterOption[]>([])
  const { reply: base, state } = useReply('/user_content.php', { ac: 'base', pubtype, ctype, ...asked }, postBase, {
    onReply(base) {
      const [only, ...more] = base.channels
      channels.value = more.length ? base.channels : []
      labels.value = only ? labelsOf(more.length ? firstChecked(base.channels) : only.value) : resetItem(base.labels)
    },
  })
  const labelsOf = (channel: string | number) => resetItem(base.value.labels.find(({ value }) => value === String(channel))?.data ?? [])

  return reactive({
    page,
    form,
    base,
    state,
    channels,
    /** With the sign that labels begin with. */
    labels: computed(() => labels.value.map(label => ({ ...label, name: `#${label.name}` }))),
    isFixed: ctype === OF_CONSULTANT,
    chooseHouse: () => choose(() => push(`/pagesC/index/esf_house_choose?ctype=${ctype}`)),
    chooseChannel(index: number) {
      channels.value = singleSelect(channels.value, index)
      labels.value = labelsOf(firstChecked(channels.value))
    },
    chooseLabel: (index: number) => void (labels.value = singleSelect(labels.value, index)),

    /** Whether the post is complete; the user reads what is missing. `media` tells that of its pictures or its film. */
    isWhole(media: Record<string, unknown>) {
      const wrong = firstWrong({
        '写点有趣的文字吧^_^': form.content.length >= 4,
        ...media,
        '请选择一个标签^_^': !labels.value.length || firstChecked(labels.value),
      })
      if (wrong) showToastNone(wrong, 3000)
      return !wrong
    },
    fields: () => ({
      ctype,
      hid: form.hid,
      content: form.content,
      location: '',
      channel_type: firstChecked(channels.value),
      label: firstChecked(labels.value),
    }),
    /** Tells how it went; after a success the page leaves. */
    told(reply: typeof outcome | undefined) {
      if (!tellOutcome(reply, { plain: true, failed: systemError, ms: { success: 2500, refusal: 6000, failed: 3000 } })) return false
      appEvents.emit('user_content_refresh', { refresh: true })
      page.leave(1500)
      return true
    },
  })
}

export type PostForm = ReturnType<typeof usePostForm>
