/** What a question is about, in two steps: all kinds, and which of them is chosen. */
export function useKinds(asked: { cate: string; scate: string }, auto: boolean) {
  const kind = { id: 0, category: '' }
  const { reply, state, reload } = useReply('/ask.php', () => ({ ac: 'cate' }), [{ ...kind, childCate: [kind] }], {
    auto,
    onReply(groups) {
      at.group = place(groups, asked.cate)
      at.kind = place(groups[at.group]?.childCate ?? [], asked.scate)
    },
  })
  const at = reactive({ group: 0, kind: 0 })
  const group = computed(() => reply.value[at.group])
  const chosen = computed(() => group.value?.childCate[at.kind])

  return reactive({
    state,
    reload,
    group,
    chosen,
    groups: computed(() => reply.value.map(({ category }, index) => option(category, index === at.group))),
    kinds: computed(() => (group.value?.childCate ?? []).map(({ category }, index) => option(category, index === at.kind))),
    text: computed(() => [group.value?.category, chosen.value?.category].filter(Boolean).join(' · ')),
    chooseGroup: (index: number) => Object.assign(at, { group: index, kind: 0 }),
    chooseKind: (index: number) => void (at.kind = index),
  })
}

const place = (list: { id: number }[], id: string) => Math.max(0, list.findIndex(one => String(one.id) === id))
const option = (name: string, checked: boolean) => ({ name, value: name, checked })

export type Kinds = ReturnType<typeof useKinds>
