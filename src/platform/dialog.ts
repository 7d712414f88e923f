import type { Component } from 'vue'
import ActionSheet from './ActionSheet.vue'
import { mayOpen, mayTell } from '../frame/errand'
import { openOverlay } from '../frame/overlay'
import QuestionBox from './QuestionBox.vue'

export interface ModalOptions {
  title?: string
  content?: string
  showCancel?: boolean
  cancelText?: string
  confirmText?: string
}

/** There is room for one question and one choice: the next takes its place. */
const shown = new Map<Component, () => void>()

function openAlone<T>(box: Component, props: Record<string, unknown>, none: T): Promise<T> {
  shown.get(box)?.()
  const overlay = openOverlay(box, props, none, { allowed: true })
  shown.set(box, overlay.close)
  return overlay
}

/** Asks a question over the page; true when the user confirms. */
export async function showModal({ title, content, showCancel = true, cancelText = '取消', confirmText = '确定' }: ModalOptions) {
  return (showCancel ? mayOpen() : mayTell()) && openAlone(QuestionBox, { title, content, showCancel, cancelText, confirmText }, false)
}

/** Lets the user choose one of a few actions; the index of the choice, or -1. */
export const showActionSheet = async (itemList: string[], title?: string) => (mayOpen() ? openAlone(ActionSheet, { itemList, title }, -1) : -1)
