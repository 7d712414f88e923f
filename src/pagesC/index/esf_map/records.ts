/*
 * Gives the map's replies their shapes; `useListings` also takes its blank estate from
 * `estateInfo` here.
 */
import { label, mapBase } from '@/components/map/records'
import { saleLists } from '@/components/filter/saleTabs'
import { esfItem } from '@/components/rows/records'

export const estateRow = { ...label, hid: 0, hname: '', esf_count: 0, aver_price: '' }
/**
 * `saleLists` is spread last, so its value wins wherever both have a key.
 */
export const baseReply = { ...mapBase, ...saleLists }

/** The estate whose homes are listed. */
export const estateInfo = { hid: 0, hname: '', disttext: '', esf_count: 0, aver_price: '', proper_type: '', build_time: '', collect: false, url: '' }

export const listedSale = { ...esfItem, photoCount: 0 }
export const listings = { list: [listedSale], total_page: 0, house: estateInfo }
