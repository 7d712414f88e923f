import { alsoNamed } from '@/common/fill'

/** Somebody of the service to call or to write to. */
export const serviceAgent = { url: '', headimg: '', rz_img: '', nickname: '', desc: '', phone: '', chaturl: '' }

/** An inspection that has been done. */
export const inspectedHome = alsoNamed({ url: '', thumb: '', hname: '', roof: '', units: '', area: '' }, { roof: ['ld'] })
