import { column } from './column'

export interface ModalOptions {
  title?: string
  content?: string
  showCancel?: boolean
  cancelText?: string
  confirmText?: string
}

/** Asks a question over the page; true when the user confirms. */
export async function showModal({ title, content, showCancel = true, cancelText = '取消', confirmText = '确定' }: ModalOptions) {
  const { showDialog } = await import('./vant/dialog')
  return showDialog({
    title,
    message: content,
    showCancelButton: showCancel,
    cancelButtonText: cancelText,
    confirmButtonText: confirmText,
    confirmButtonColor: 'var(--accent)',
    teleport: column(),
  }).then(
    () => true,
    () => false,
  )
}

/** Lets the user choose one of a few actions; the index of the choice, or -1. */
export async function showActionSheet(itemList: string[], title?: string): Promise<number> {
  const { openOverlay } = await import('./overlay')
  const { default: ActionSheet } = await import('./ActionSheet.vue')
  return openOverlay(ActionSheet, { itemList, title }, -1)
}
