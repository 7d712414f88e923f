import { column } from './column'
import { mayOpen, mayTell } from './errand'
import { holdBack } from './stack'

export interface ModalOptions {
  title?: string
  content?: string
  showCancel?: boolean
  cancelText?: string
  confirmText?: string
}

/** Answers the question that is shown with a no: there is room for one, and the next takes its place. */
let refuse = () => {}

/** Asks a question over the page; true when the user confirms. */
export async function showModal({ title, content, showCancel = true, cancelText = '取消', confirmText = '确定' }: ModalOptions) {
  if (!(showCancel ? mayOpen() : mayTell())) return false
  const { closeDialog, showDialog } = await import('./vant/dialog')
  refuse()
  return new Promise<boolean>(resolve => {
    const letBack = holdBack(() => {
      closeDialog()
      end(false)
    })
    function end(confirmed: boolean) {
      letBack()
      resolve(confirmed)
    }
    refuse = () => end(false)
    showDialog({
      title,
      message: content,
      showCancelButton: showCancel,
      cancelButtonText: cancelText,
      confirmButtonText: confirmText,
      confirmButtonColor: 'var(--accent-deep)',
      closeOnPopstate: false,
      teleport: column(),
    }).then(
      () => end(true),
      () => end(false),
    )
  })
}

let closeSheet = () => {}

/** Lets the user choose one of a few actions; the index of the choice, or -1. */
export async function showActionSheet(itemList: string[], title?: string): Promise<number> {
  if (!mayOpen()) return -1
  const { openOverlay } = await import('./overlay')
  const { default: ActionSheet } = await import('./ActionSheet.vue')
  closeSheet()
  const sheet = openOverlay(ActionSheet, { itemList, title }, -1)
  closeSheet = sheet.close
  return sheet
}
