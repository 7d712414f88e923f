import { getCurrentInstance, type ComponentInternalInstance } from 'vue'
import { loginUid } from '@/common/loginUser'
import { forPage } from '@/frame/errand'

type Parts = Set<Promise<unknown>>

const partsOf = new WeakMap<ComponentInternalInstance, Parts[]>()

/**
 * Follows what takes a while to be on its form, such as photos that are made smaller: `useSubmit` of the same component waits for it, so
 * that it checks and sends what the user has chosen. Where one gives `false`, it got lost, and the form isn't sent without it.
 */
export function useLateParts() {
  const parts: Parts = new Set()
  const form = getCurrentInstance()
  if (form) partsOf.set(form, [...(partsOf.get(form) ?? []), parts])

  return {
    async follow(part: Promise<unknown>) {
      parts.add(part)
      await part.finally(() => parts.delete(part))
    },
    /** Settles when all are there. */
    ready: () => Promise.allSettled(parts),
    /** They aren't wanted any more. */
    forget: () => parts.clear(),
  }
}

/** Gives the function that waits for the late parts of a form and tells whether it is whole, and still its user's: a film may take minutes. */
export function useWholeForm() {
  const form = getCurrentInstance()
  return () => {
    const late = form && partsOf.get(form)?.flatMap(parts => [...parts])
    const user = loginUid()
    return !late?.length || forPage(Promise.all(late)).then(came => !came.includes(false) && user === loginUid())
  }
}
