import { oops, SCRIPT, telling } from './script'
import { useLibrary } from './useLibrary'

/** A district or an estate that can be followed; `id` is that of a follow that there is. */
const row = { id: 0, name: '', value: '', attention: false }
export type Attention = typeof row

/** What the user follows in the library, and what else can be. */
export function useAttentions(box: { shown: () => boolean; close: () => void }) {
  const library = useLibrary()
  const failed = () => showToastNone('网络错误,请稍后重试!', 2500)
  const { reply, state, reload, makeSure } = useReply(SCRIPT, { ac: 'my_attention' }, { district: [row], house: [row] }, { auto: false, onFail: failed })
  const keys = ref('')
  const found = ref<Attention[]>([])
  const others = computed(() => found.value.filter(({ value }) => !reply.value.house.some(one => one.value === value)))
  /** What is to be followed once it is saved. */
  const ticked = reactive(new Set<string>())
  const write = useRowWrites(SCRIPT, telling, makeSure)
  /** Only the latest search counts, and none once the box has been closed. */
  let searches = 0

  const chosen = (rows: Attention[], kind: string) => rows.filter(({ value, attention }) => !attention && ticked.has(kind + value)).map(({ value }) => value)

  const { submit: save, state: saving } = useBoxForm(box, async () => {
    const [district, house] = [chosen(reply.value.district, 'district'), chosen([...reply.value.house, ...others.value], 'house')]
    if (!district.length && !house.length) return showToastNone('没有要保存的项目!', 3000)
    const done = tellOutcome(await ask(SCRIPT, { act: 'save_attention_all', district: district.join(), house: house.join() }, outcome), telling)
    if (done) library.renewOverview()
    return done
  })

  function forget() {
    searches++
    keys.value = ''
    found.value = []
  }

  return reactive({
    reply,
    state,
    keys,
    /** What has been found stands first. */
    estates: computed(() => [...others.value, ...reply.value.house]),
    /** What has been found isn't asked for again, and would go on as followed. */
    mayRemove: (row: Attention) => row.attention && !others.value.includes(row),
    isTicked: (kind: string, { value, attention }: Attention) => attention || ticked.has(kind + value),
    open() {
      ticked.clear()
      reload()
    },
    toggle(kind: string, { value, attention }: Attention) {
      if (attention) showToastNone('删除请点右上角!')
      else if (!ticked.delete(kind + value)) ticked.add(kind + value)
    },
    async remove(attention: Attention) {
      if (!attention.id) return showToastNone(oops)
      if (!(await write(attention, { act: 'del_attention' }, { content: '确定要删除该关注项吗?', cancelText: '放弃' }))) return
      reload()
      library.renewOverview()
    },
    async search() {
      keys.value = strTrim(keys.value, true)
      if (!keys.value) return showToastNone('请输入查询关键字!')
      const mine = ++searches
      const answer = await ask(SCRIPT, { ac: 'attention_house_search', keys: keys.value }, { msg: '', house: [row] })
      if (mine !== searches) return
      if (!answer) failed()
      else if (answer.msg) showToastNone(answer.msg)
      else found.value = answer.house
    },
    forget,
    save,
    saving,
  })
}
