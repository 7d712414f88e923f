import { articleItem, czItem, esfItem, newHouseItem, shopItem, videoItem } from '@/components/rows/records'

/** What a tab of the feed lists, by its `val`. Tabs of other kinds show nothing. */
export const kinds: Record<string, { shape: object; columns?: boolean }> = {
  recomList: { shape: { type: '', url: '', open_type: '', app2wx: false, data: {} }, columns: true },
  houseList: { shape: newHouseItem },
  esfList: { shape: esfItem },
  czList: { shape: czItem },
  shopList: { shape: shopItem },
  videoList: { shape: videoItem, columns: true },
  articleList: { shape: articleItem },
}
