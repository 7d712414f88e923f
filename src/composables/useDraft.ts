import { fill, isRecord } from '@/common/fill'
import { loginUid } from '@/common/loginUser'
import { showToastNone } from '@/common/messages'
import { getOwnText, setOwnText } from '@/common/ownTexts'
import { showModal } from '@/platform/dialog'
import { keepFiles, keptFile } from '@/platform/keptFiles'
import { parsed } from '@/platform/json'
import { isLocal } from '@/platform/localFile'
import { removeStorage } from '@/platform/storage'

/** The phone's files that a record names. */
function filesIn(record: unknown) {
  const files = new Set<string>()
  JSON.stringify(record, (_, value: unknown) => (isLocal(value) ? files.add(value) && value : value))
  return [...files]
}

const agreed = (content: string) => showModal({ title: '温馨提示', content, confirmText: '确定', cancelText: '放弃' })

/**
 * What somebody has filled in, kept on the phone under `key`, with the files that it names. A form writes it field by field
 * as its user changes them, and offers it when it opens again. `blank` is the draft of an empty form; a form that is `off`
 * neither writes nor offers it.
 */
export function useDraft<Draft extends object>(key: string, blank: Draft, { off = false } = {}) {
  const owner = loginUid()
  /** Whoever has logged in since, as in another window, has a draft of their own. */
  const isOwn = () => !off && loginUid() === owner
  const text = () => (isOwn() ? getOwnText(key) : '')
  const offered = ref(Boolean(text()) && text() !== JSON.stringify(blank))
  /** The draft as it was offered: what is changed on the form before it is taken mustn't cost a part of it. */
  let old: Draft | undefined
  let files: string | undefined
  /** The user has read that this phone keeps none. */
  let warned = false

  function stored(): Draft | undefined {
    const kept = parsed(text())
    return isRecord(kept) ? { ...blank, ...kept } : undefined
  }

  function write(draft: Draft) {
    if (!isOwn()) return
    if (!setOwnText(key, JSON.stringify(draft))) {
      if (!warned) showToastNone('手机存储空间不足,草稿无法保存', 3000)
      warned = true
      return
    }
    const named = filesIn([draft, old])
    if (files !== named.join()) void keepFiles(key, named)
    files = named.join()
  }

  function forget() {
    offered.value = false
    old = files = undefined
    if (!isOwn()) return
    removeStorage(key)
    void keepFiles(key, [])
  }

  // By then the form has noted for which estate it was opened.
  onMounted(() => (old = offered.value ? stored() : undefined))

  return reactive({
    offered,
    get: <Name extends keyof Draft>(name: Name) => (stored() ?? blank)[name],
    set: <Name extends keyof Draft>(name: Name, value: Draft[Name]) => write({ ...(stored() ?? blank), [name]: value }),
    /** Gives the draft once the user agrees that it replaces what is on the form; a file that has gone reads as empty. */
    async take() {
      if (!(await agreed('导入草稿箱内容会覆盖当前填写内容,确定导入?'))) return
      const draft = old ?? stored() ?? blank
      if (draft === blank && text()) {
        forget()
        return showToastNone('草稿已损坏，已清除')
      }
      old = undefined
      // What it doesn't tell has been filled in since, and stays here as it does on the form.
      const told = Object.entries(draft).filter(([name, value]) => JSON.stringify(value) !== JSON.stringify(Reflect.get(blank, name)))
      write({ ...(stored() ?? blank), ...Object.fromEntries(told) })
      const now = new Map<unknown, string>()
      for (const file of filesIn(draft)) now.set(file, await keptFile(key, file))
      return fill(blank, JSON.parse(JSON.stringify(draft), (_, value: unknown) => now.get(value) ?? value))
    },
    async clear() {
      if (await agreed('确定清空草稿箱内容?')) forget()
    },
  })
}
