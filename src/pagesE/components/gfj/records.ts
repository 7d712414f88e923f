import { couponItem } from '@/components/rows/records'

export const SCRIPT = '/goufang717.php'

/** A coupon of a project, and how many have claimed it. */
export const gfjCard = { ...couponItem, hname: '', getcount: '' }

/** A project with homes at a special price. */
export const gfjSpecial = { hid: '', url: '', thumb: '', scount: '', hname: '' }

/** A prize and the project that gives it. */
export const gfjPrize = { url: '', thumb: '', name: '', hname: '' }
