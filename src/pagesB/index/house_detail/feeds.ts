import type { Fields } from '@/platform/http'
import type { useReply } from '@/composables/useReply'
import { coupons, floorPlans, lovedProject, salesNews, sitePosts, specials, usedHomes, video } from './records/offers'
import type { ProjectInfo } from './records/project'

export interface FeedOptions {
  /** False: the section bar doesn't wait for it. */
  counts?: boolean
  /** Fields that are only known from the project's record: it is asked once that has come. */
  needs?: (info: ProjectInfo, hid: string) => Fields
}

type Feed = <Reply extends object>(ac: string, shape: Reply, options?: FeedOptions) => ReturnType<typeof useReply<Reply>>

/** What the sections show beside the project's record, in the order in which it is asked: the operation of `/house.php` and the reply's shape. */
export const askFeeds = (feed: Feed) => ({
  sitePosts: feed('zygwdongtai', sitePosts),
  coupons: feed('sale_card', coupons),
  specials: feed('special_house', specials),
  salesNews: feed('detail_dongtai', [salesNews]),
  videos: feed('detail_video', [video]),
  floorPlans: feed('detail_units', floorPlans),

  loved: feed('detail_love', [lovedProject], {
    needs: ({ district, plate, price }, hids) => ({ hids, district, plate, price: ['售价', '待定', '元/㎡'].reduce((rest, word) => rest.replace(word, ''), price) }),
  }),
  usedHomes: feed('detail_used', usedHomes, { needs: ({ hname }) => ({ hname }) }),
})
