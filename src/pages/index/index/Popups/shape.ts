import { redEnves } from '@/composables/useRedEnvelope'
import { udata } from '@/composables/useLead'

const link = { url: '', open_type: '', app2wx: false }

/** What the home's first reply says of the popups. */
export const popups = {
  /** `delay`: the seconds that it stays. */
  fullscreen: { img: '', btn: '', tags: '', delay: 0, ...link },
  /** `close`: the seconds until it goes by itself; with 0 it stays. */
  floatAd: { show: false, close: 0, img: '', ...link },
  redEnve: redEnves,
  recomendHousePop: { ...udata, open: false, name: '', mdesc1: '', mdesc2: '', thumb: '', mfixs: '', price: '', url: '', sdesc: '' },
}

export type PopupsReply = typeof popups
