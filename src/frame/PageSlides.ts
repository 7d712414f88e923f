import { defineComponent, Fragment, getCurrentInstance, getTransitionRawChildren, h, resolveTransitionHooks, setTransitionHooks, useTransitionState } from 'vue'
import { enterPage, leavePage } from './transitions'

const slides = { onEnter: enterPage, onLeave: leavePage }

/**
 * The pages in its slot slide in and out. `<TransitionGroup>` would do the same, but also looks whether the others have
 * moved: for that the phone reckons all styles anew at every opening, a fifth of the time that a tap takes.
 */
export default defineComponent((_, { slots }) => {
  const state = useTransitionState()
  const own = getCurrentInstance()!
  return () => {
    const pages = getTransitionRawChildren(slots.default?.() ?? [])
    for (const page of pages) setTransitionHooks(page, resolveTransitionHooks(page, slides, state, own))
    return h(Fragment, pages)
  }
})
