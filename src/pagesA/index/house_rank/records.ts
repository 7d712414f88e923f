/*
 * Gives the empty shapes for the ranking's base reply and for one ranked project.
 */
import { newHouseItem } from '@/components/rows/records'

export const baseReply = { title: '楼盘点赞榜', topImg: [''], stypeItem: [filterOption], zygwRank: { text: '', url: '' }, share: shareData }

export const rankedHouse = { ...newHouseItem, support_show: false, support_total: tally, phone: '', chaturl: '' }
