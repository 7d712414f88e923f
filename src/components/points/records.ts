/** The name of a level, compared as it came: texts letter by letter. */
export const levelName = tally

/** What a level of points brings. `group` is the level that grants it. */
export const privilege = { name: '', icon: '', have: false, group: levelName, desc: { show: false, value: [''] } }
export type Privilege = typeof privilege

/** Something that brings points, and how far the user has come with it today. */
const pointsTask = { show: false, url: '', name: '', account: '', percent: 0, have: '', total: '', desc: '', btn: '' }
export const taskGroup = { name: '', list: [pointsTask] }

/** A gift that points buy. */
export const jifenGoodsItem = { url: '', name: '', thumb: '', tags: '', account: '' }

/** A gift that friends can win for somebody. */
export const freeGift = { id: 0, name: '', thumb: '', tips: '', tags: '' }
