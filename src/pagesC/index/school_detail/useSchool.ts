import type { InjectionKey } from 'vue'
import { estate, schoolRecord } from './records'

type SchoolPage = ReturnType<typeof openSchool>

const key: InjectionKey<SchoolPage> = Symbol('school')

/** Asks for a school. Belongs to the page; its sections take `useSchool`. */
export function openSchool() {
  const id = usePage().number('id')

  const { reply, state } = useReply('/school.php', { ac: 'detail', uid: loginUid(), id }, dataOrBare(schoolRecord), {
    onReply() {
      const { err_msg, house_show, house_max } = info.value
      if (err_msg) return showToastNone(err_msg)
      count.value = house_show || house_max
      if (count.value) estates.reload()
    },
    onFail: () => showToastNone('网络错误,请稍后重试!', 2500),
  })
  const info = computed(() => dataOf(reply.value))

  /** How many estates are asked for. */
  const count = ref(0)
  const estates = useReply('/school.php', () => ({ ac: 'house_top', uid: loginUid(), sid: id, num: count.value }), { data: [estate] }, { auto: false })

  const school = {
    info,
    state,
    estates: computed(() => estates.reply.value.data),
    /** Not all estates are listed yet. */
    hasMore: computed(() => count.value !== info.value.house_max || (estates.state.loaded && estates.reply.value.data.length !== info.value.house_max)),
    showAll() {
      count.value = info.value.house_max
      estates.reload()
    },
  }
  provide(key, school)
  return school
}

/** The school of the page, for its sections. */
export function useSchool() {
  const school = inject(key)
  if (!school) throw new Error('There is no school around this section')
  return school
}
