import { articleItem } from '@/components/rows/records'

export const adItem = { img: '', tags: '', url: '', open_type: '', app2wx: false }

export const articleList = { list: [{ ...articleItem, tags: '' }], total_page: 0, adSlide: [adItem] }
