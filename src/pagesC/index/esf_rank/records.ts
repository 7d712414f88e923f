/*
 * Blank records for the rankings of second-hand homes: one ranking, the reply that lists them, and
 * a ranked home.
 */
import { collectionLists } from '@/components/curated/useSaleCollection'
import { esfItem } from '@/components/rows/records'

export const ranking = { name: '', value: '', checked: false, title: '', desc: '', topimg: '', share: shareData }

export const baseReply = { title: '二手房榜单', topImg: '', rankItem: [ranking], ...collectionLists }

export const rankedSale = { ...esfItem, num: '', price_desc: '', desc: '' }
