import { showToast } from '@/platform/toast'

const MOST = 5
const project = alsoNamed(filterOption, { name: ['hname'], value: ['hid'] })

/** The projects that somebody has in mind: chosen from what the portal recommends, batch by batch, or typed. */
export function useProjects() {
  const { after } = usePageTools()
  const batch = ref<(typeof project)[]>([])
  const chosen = ref<(typeof project)[]>([])
  const typed = ref('')
  let next = 1
  let total = 1

  function turn() {
    if (next > total) next = 1
    return next++
  }

  const { reload } = useReply('/user_question.php', () => ({ ac: 'recomhouse', p: turn() }), { list: [project], total_page: 0 }, {
    onReply({ list, total_page }) {
      total = total_page
      if (list.length) batch.value = list
    },
  })

  /** The touched one only lights up: what is chosen stands in the field, and stays. */
  function choose(index: number) {
    const touched = batch.value[index]
    if (!touched) return
    if (chosen.value.length >= MOST) return void showToast(`最多选择${MOST}个楼盘!`, { icon: 'error', duration: 3000 })
    touched.checked = true
    after(1000, () => (touched.checked = false))
    if (!chosen.value.some(({ value }) => value === touched.value)) chosen.value.push(touched)
  }

  const chosenNames = computed(() => chosen.value.map(({ name }) => name))
  return reactive({
    batch,
    typed,
    chosenNames,
    hids: computed(() => chosen.value.map(({ value }) => value).join()),
    /** The chosen and then the typed names. */
    names: computed(() => [...new Set([...chosenNames.value, ...typed.value.split(/[,，]/).map(name => name.trim())])].filter(Boolean).join()),
    choose,
    more: reload,
  })
}

export type Projects = ReturnType<typeof useProjects>
