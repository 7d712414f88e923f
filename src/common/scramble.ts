import { settings } from '@/settings'

/** The texts in the app's own QR codes: each character's code plus an offset that the key word gives. */
const offset = [...settings.qrKeyword].reduce((sum, letter) => sum + letter.charCodeAt(0), 0)

export const encryptStr = (text: string) => Array.from({ length: text.length }, (_, at) => text.charCodeAt(at) + offset).join()

export const decryptStr = (text: string) => String.fromCharCode(...text.split(',').filter(code => code.trim()).map(code => parseInt(code) - offset))
