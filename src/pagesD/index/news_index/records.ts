import { adItem, articleItem } from '@/components/rows/records'

export const articleList = { list: [{ ...articleItem, tags: '' }], total_page: 0, adSlide: [adItem] }
