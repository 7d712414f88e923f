import { estate, schoolRecord } from './records'

/** Asks for a school. Belongs to the page; its sections take `useSchool`. */
export const [openSchool, useSchool] = forSections(() => {
  const id = usePage().number('id')

  const { reply, state } = useReply('/school.php', { ac: 'detail', id }, dataOrBare(schoolRecord), {
    onReply() {
      if (info.value.err_msg) return showToastNone(info.value.err_msg)
      count.value = atFirst.value
      if (count.value) reload()
    },
    onFail: () => showToastNone('网络错误,请稍后重试!', 2500),
  })
  const info = computed(() => dataOf(reply.value))

  const atFirst = computed(() => info.value.house_show || info.value.house_max)
  /** How many estates are asked for. */
  const count = ref(0)
  const { reply: rows, state: estatesState, reload } = useReply('/school.php', () => ({ ac: 'house_top', sid: id, num: count.value }), { data: [estate] }, { auto: false })

  return {
    info,
    state,
    estates: computed(() => rows.value.data),
    estatesState,
    /** Not all estates are listed yet. */
    hasMore: computed(() => ![atFirst.value, rows.value.data.length].includes(info.value.house_max)),
    showAll() {
      count.value = info.value.house_max
      reload()
    },
  }
})
