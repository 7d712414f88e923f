import { saleLists } from '@/components/filter/saleTabs'
import { adItem, esfItem } from '@/components/rows/records'

export const baseReply = { ...saleLists, adSlide: [adItem] }

/** A home for sale with its film, its seller, and how long ago it was renewed. */
export const filmedSale = { ...esfItem, headimg: '', username: '', company_name: '', timediff: '' }
