import type { InjectionKey } from 'vue'
import { estate, schoolRecord } from './records'

type SchoolPage = ReturnType<typeof openSchool>

const key: InjectionKey<SchoolPage> = Symbol('school')

/** Asks for a school. Belongs to the page; its sections take `useSchool`. */
export function openSchool() {
  const id = usePage().number('id')

  const { reply, state } = useReply('/school.php', { ac: 'detail', uid: loginUid(), id }, dataOrBare(schoolRecord), {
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
  const { reply: rows, state: estatesState, reload } = useReply('/school.php', () => ({ ac: 'house_top', uid: loginUid(), sid: id, num: count.value }), { data: [estate] }, { auto: false })

  const school = {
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
  provide(key, school)
  return school
}

/** The school of the page, for its sections. */
export function useSchool() {
  const school = inject(key)
  if (!school) throw new Error('There is no school around this section')
  return school
}
