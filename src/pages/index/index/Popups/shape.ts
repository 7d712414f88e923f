import { adItem } from '@/components/rows/records'

/** What the home's first reply says of the popups. */
export const popups = {
  /** `delay`: the seconds that it stays. */
  fullscreen: { ...adItem, btn: '', delay: 0 },
  /** `close`: the seconds until it goes by itself; with 0 it stays. */
  floatAd: { ...adItem, show: false, close: 0 },
  redEnve: redEnves,
  recomendHousePop: { ...udata, open: false, name: '', mdesc1: '', mdesc2: '', thumb: '', mfixs: '', price: '', url: '', sdesc: '' },
}

export type PopupsReply = typeof popups
