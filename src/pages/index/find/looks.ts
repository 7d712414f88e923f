import type { CardLook } from '@/components/discover/cards'

export const postLook: CardLook = { place: 'hname', mayLackAuthor: true, reported: true }

/** How the cards of each tab look, by the tab's value. */
export const looks: Partial<Record<string, CardLook>> = {
  dongtai: { ...postLook, tagged: true },
  usedhouse: { place: 'cell', unit: '万' },
  renthouse: { place: 'cell', unit: '元/月' },
  news: { place: 'desc', tagged: true },
  video: { place: 'hname', video: true },
}
