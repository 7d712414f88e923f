import { copyText } from './clipboard'
import { osName } from './device'
import { showModal } from './dialog'

/** Opens the phone's dialler; where there is none, the number is shown. */
export async function dial(number: string) {
  if (osName !== 'h5') {
    location.href = `tel:${number.replace(/[^\d+*#,]/g, '')}`
    return
  }
  if (await showModal({ title: '拨打电话', content: number, confirmText: '复制号码' })) await copyText(number)
}

/** A short tremble, felt after the first touch. */
export const vibrate = (ms = 15) => void (navigator.userActivation?.hasBeenActive && navigator.vibrate?.(ms))
