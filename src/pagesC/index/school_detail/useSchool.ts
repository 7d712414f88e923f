/*
 * Loads the school that the address names and, when the reply brings no `err_msg`, starts the
 * ranking of its estates.
 */
import { estate, schoolRecord } from './records'

/** Asks for a school. Belongs to the page; its sections take `useSchool`. */
export const [openSchool, useSchool] = forSections(() => {
  const id = usePage().number('id')

  const { reply, state } = useReply('/school.php', { ac: 'detail', id }, dataOrBare(schoolRecord), {
    onReply() {
      // `info`, `atFirst` and `estates` are declared further down, so this may not run before the
      // setup is through.
      if (info.value.err_msg) showToastNone(info.value.err_msg)
      else if (atFirst.value) estates.begin()
    },
    onFail: () => showToastNone('网络错误,请稍后重试!', 2500),
  })
  const info = computed(() => dataOf(reply.value))

  // 5 of 12 gives 5, 0 of 12 gives 12, and 0 of 0 starts no ranking.
  const atFirst = computed(() => info.value.house_show || info.value.house_max)
  const estates = useRanking(
    '/school.php',
    { ac: 'house_top', sid: id },
    { data: [estate] },
    ({ data }) => data,
    () => ({ atFirst: atFirst.value, all: info.value.house_max }),
  )

  return { info, state, estates }
})
