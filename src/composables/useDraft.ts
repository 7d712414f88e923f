import { fill, isRecord } from '@/common/fill'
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
  const text = off ? '' : getOwnText(key)
  const offered = ref(Boolean(text) && text !== JSON.stringify(blank))
  let files: string | undefined

  function forget() {
    removeStorage(key)
    offered.value = false
    files = undefined
    void keepFiles(key, [])
  }

  function read(): Draft {
    const kept = parsed(getOwnText(key))
    return isRecord(kept) ? { ...blank, ...kept } : blank
  }

  return reactive({
    offered,
    get: <Name extends keyof Draft>(name: Name) => read()[name],
    set<Name extends keyof Draft>(name: Name, value: Draft[Name]) {
      if (off) return
      const draft = { ...read(), [name]: value }
      setOwnText(key, JSON.stringify(draft))
      const named = filesIn(draft)
      if (files !== named.join()) void keepFiles(key, named)
      files = named.join()
    },
    /** Gives the draft once the user agrees that it replaces what is on the form; a file that has gone reads as empty. */
    async take() {
      if (!(await agreed('导入草稿箱内容会覆盖当前填写内容,确定导入?'))) return
      const text = getOwnText(key)
      const draft = text ? parsed(text) : blank
      if (!isRecord(draft)) {
        forget()
        return showToastNone('草稿已损坏，已清除')
      }
      const now = new Map<unknown, string>()
      for (const file of filesIn(draft)) now.set(file, await keptFile(key, file))
      return fill(blank, JSON.parse(JSON.stringify(draft), (_, value: unknown) => now.get(value) ?? value))
    },
    async clear() {
      if (await agreed('确定清空草稿箱内容?')) forget()
    },
  })
}
