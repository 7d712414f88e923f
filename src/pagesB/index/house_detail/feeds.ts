import type { Fields } from '@/platform/http'
import type { useReply } from '@/composables/useReply'
import { coupons, floorPlans, lovedProject, salesNews, sitePosts, specials, usedHomes, video } from './records/offers'
import {
  article,
  audioReview,
  comments,
  consultants,
  deals,
  designer,
  hotQuestion,
  nearbyConsultant,
  prices,
  prosAndCons,
  questions,
  renovationPost,
  tour,
  wishes,
} from './records/opinions'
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
  prosAndCons: feed('house_youlie', prosAndCons),
  sitePosts: feed('zygwdongtai', sitePosts),
  consultants: feed('zygwuser', consultants),
  coupons: feed('sale_card', coupons),
  specials: feed('special_house', specials),
  salesNews: feed('detail_dongtai', [salesNews]),
  wishes: feed('house_wantsee', wishes),
  videos: feed('detail_video', [video]),
  audioReviews: feed('detail_audio', [audioReview]),
  floorPlans: feed('detail_units', floorPlans),
  deals: feed('house_dealpool', [deals]),
  hotQuestions: feed('detail_hotask_chat', [hotQuestion]),
  questions: feed('detail_ask', questions),
  tours: feed('detail_video_explain', [tour]),
  news: feed('detail_news', [article]),
  comments: feed('detail_comment', comments),
  prices: feed('detail_price', prices),
  nearbyConsultants: feed('zygwaround', [nearbyConsultant], { counts: false }),
  agents: feed('agentuser', consultants, { counts: false }),
  designers: feed('detail_zx_designers', [designer], { counts: false }),
  renovationPosts: feed('detail_zx_contents', [renovationPost], { counts: false }),

  loved: feed('detail_love', [lovedProject], {
    needs: ({ district, plate, price }, hids) => ({ hids, district, plate, price: ['售价', '待定', '元/㎡'].reduce((rest, word) => rest.replace(word, ''), price) }),
  }),
  usedHomes: feed('detail_used', usedHomes, { needs: ({ hname }) => ({ hname }) }),
})
