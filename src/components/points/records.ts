import { asCame } from '@/common/fill'

/** What a level of points brings. `group` is the level that grants it, compared as it came. */
export const privilege = { name: '', icon: '', have: false, group: asCame as string | number, desc: { show: false, value: [''] } }
export type Privilege = typeof privilege

/** Something that brings points, and how far the user has come with it today. */
export const pointsTask = { show: false, url: '', name: '', account: 0, percent: 0, have: '', total: '', desc: '', btn: '' }
export const taskGroup = { name: '', list: [pointsTask] }

/** A gift that points buy. */
export const jifenGoodsItem = { id: 0, url: '', name: '', thumb: '', tags: '', account: '' }

/** A gift that friends can win for somebody. */
export const freeGift = { id: 0, name: '', thumb: '', tips: '', tags: '' }
