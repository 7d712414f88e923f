const codes = Object.keys(descriptionKinds)
const kinds = Object.values(descriptionKinds)
/** What the wheel offers; its first line stands for no kind. */
export const kindNames = ['请选择模板类型', ...kinds.map(({ name }) => name)]

/** The dialog in which a template is written: a new one, or one that has come from the portal. */
export function useTemplateForm(renew: () => void) {
  const page = usePageTools()
  const blank = { show: false, id: 0, kind: 0, content: '' }
  const form = reactive({ ...blank })

  const { state, restart } = useReply('/esf.php', () => ({ ac: 'descInfo', id: form.id }), { type: '', content: '' }, {
    auto: false,
    busy: '...',
    mask: true,
    onReply({ type, content }) {
      // Meanwhile a new one may have been begun.
      if (form.id) Object.assign(form, { kind: Math.max(0, codes.indexOf(type)) + 1, content })
    },
  })
  const ready = computed(() => !form.id || state.loaded)
  const most = computed(() => kinds[form.kind - 1]?.most ?? 0)

  const close = () => (form.show = false)
  const { submit, state: saving } = useBoxForm({ shown: () => form.show, close }, async () => {
    const { id, kind, content } = form
    if (!ready.value) return
    const wrong = firstWrong({ 请选择模板类型: kind, 内容再多写几个字吧: content.length >= 6, '内容超出长度限制,请删减部分': getFormTextLen(content) <= most.value })
    if (wrong) return showToastNone(wrong, 3000)
    const done = tellOutcome(await ask('/esf.php', { act: id ? 'editDesc' : 'addDesc', type: codes[kind - 1], content, id }, outcome), telling)
    if (done) page.after(3000, renew)
    return done
  })

  return reactive({
    ...toRefs(form),
    state,
    ready,
    most,
    saving,
    submit,
    open(id = 0) {
      Object.assign(form, blank, { show: true, id })
      if (id) void restart()
    },
  })
}

/** How the page tells of a write. */
export const telling = { over: true, failed: systemError, ms: { success: 3000, refusal: 6000, failed: 6000 } }
