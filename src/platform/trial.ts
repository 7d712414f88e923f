import { openOverlay } from './overlay'

export interface Trial<T> {
  title: string
  note: string
  card?: { title: string; desc?: string; img?: string }
  /** The first is the one that the service would normally have. */
  outcomes: { text: string; outcome: T }[]
}

/** Asks the person for the outcome of a service that has no account here; undefined when the sheet is closed. */
export async function tryOut<T>(trial: Trial<T>): Promise<T | undefined> {
  const { default: sheet } = await import('./TrialSheet.vue')
  return openOverlay<T | undefined>(sheet, { ...trial }, undefined)
}
