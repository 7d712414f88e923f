import type { Component } from 'vue'
import { mayOpen, mayTell } from './errand'

export interface ModalOptions {
  title?: string
  content?: string
  showCancel?: boolean
  cancelText?: string
  confirmText?: string
}

/** There is room for one question and one choice: the next takes its place. */
const shown: Record<string, () => void> = {}

async function openAlone<T>(name: string, load: () => Promise<{ default: Component }>, props: Record<string, unknown>, none: T): Promise<T> {
  const [{ openOverlay }, { default: box }] = await Promise.all([import('./overlay'), load()])
  shown[name]?.()
  const overlay = openOverlay(box, props, none, { allowed: true })
  shown[name] = overlay.close
  return overlay
}

/** Asks a question over the page; true when the user confirms. */
export async function showModal({ title, content, showCancel = true, cancelText = '取消', confirmText = '确定' }: ModalOptions) {
  if (!(showCancel ? mayOpen() : mayTell())) return false
  return openAlone('question', () => import('./QuestionBox.vue'), { title, content, showCancel, cancelText, confirmText }, false)
}

/** Lets the user choose one of a few actions; the index of the choice, or -1. */
export async function showActionSheet(itemList: string[], title?: string) {
  if (!mayOpen()) return -1
  return openAlone('choice', () => import('./ActionSheet.vue'), { itemList, title }, -1)
}
