import { photo } from '../photo'

/** An advertisement in a row of pictures that slide. */
export const banner = (id: number, text: string, url: string, height = 220) =>
  ({ img: photo('banner', id, { w: 702, h: height, text }), tags: '广告', url, open_type: 'navigate', app2wx: false })
