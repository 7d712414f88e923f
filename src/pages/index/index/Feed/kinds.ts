import type { Component } from 'vue'
import ArticleRow from '@/components/rows/ArticleRow.vue'
import CzRow from '@/components/rows/CzRow.vue'
import EsfRow from '@/components/rows/EsfRow.vue'
import ShopRow from '@/components/rows/ShopRow.vue'
import VideoCard from '@/components/rows/VideoCard.vue'
import { articleItem, czItem, esfItem, newHouseItem, shopItem, videoItem } from '@/components/rows/records'
import HouseFeedRow from './HouseFeedRow.vue'
import Recommendation from './Recommendation.vue'

/** What a tab of the feed lists, by its `val`. Tabs of other kinds show nothing. */
export const kinds: Record<string, { shape: object; row: Component; columns?: boolean }> = {
  recomList: { shape: { type: '', url: '', open_type: '', app2wx: false, data: {} }, row: Recommendation, columns: true },
  houseList: { shape: newHouseItem, row: HouseFeedRow },
  esfList: { shape: esfItem, row: EsfRow },
  czList: { shape: czItem, row: CzRow },
  shopList: { shape: shopItem, row: ShopRow },
  videoList: { shape: videoItem, row: VideoCard, columns: true },
  articleList: { shape: articleItem, row: ArticleRow },
}
