import { forPage } from '../frame/errand'
import { settings } from '../settings'
import { openOverlay } from '../frame/overlay'
import { showToast } from './toast'

/** Whether a service outside can be used. In a trial a sheet stands for it; else the user reads that it isn't there yet. */
export function hasService(name: '微信登录' | '微信支付' | '微信小程序' | 'Apple登录') {
  if (!settings.trial) showToast(`${name}暂未开通`)
  return settings.trial
}

export interface Trial<T> {
  title: string
  note: string
  card?: { title: string; desc?: string; img?: string }
  /** The first is the one that the service would normally have. */
  outcomes: { text: string; outcome: T }[]
}

/** Asks the person for the outcome of a service that has no account here; undefined when the sheet is closed. */
export async function tryOut<T>(trial: Trial<T>): Promise<T | undefined> {
  const { default: sheet } = await forPage(import('./TrialSheet.vue'))
  return openOverlay<T | undefined>(sheet, { ...trial }, undefined)
}
