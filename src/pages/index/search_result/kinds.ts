import type { Component } from 'vue'
import ArticleRow from '@/components/rows/ArticleRow.vue'
import AskRow from '@/components/rows/AskRow.vue'
import EsfRow from '@/components/rows/EsfRow.vue'
import HouseRow from '@/components/rows/HouseRow.vue'
import LiveCard from '@/components/rows/LiveCard.vue'
import VideoCard from '@/components/rows/VideoCard.vue'
import { articleItem, askItem, esfItem, liveItem, newHouseItem, videoItem } from '@/components/rows/records'
import ViewCard from './ViewCard.vue'

const viewItem = { url: '', thumb: '', pub_date: '', title: '' }

/** How each kind of results looks. Rows stand close together, cards apart, one or two in a line. */
const kinds: Record<string, { view: Component; shape: object; cards?: 'cards' | 'pairs'; props?: object }> = {
  xf: { view: HouseRow, shape: newHouseItem },
  esf: { view: EsfRow, shape: esfItem },
  sp: { view: VideoCard, shape: videoItem, props: { whole: true } },
  zx: { view: ArticleRow, shape: articleItem, props: { hitsAbove: -1 } },
  hp: { view: ViewCard, shape: viewItem, cards: 'pairs', props: { mark: 'hp' } },
  vr: { view: ViewCard, shape: viewItem, cards: 'pairs', props: { mark: 'vr' } },
  zb: { view: LiveCard, shape: liveItem, cards: 'cards' },
  wd: { view: AskRow, shape: askItem },
}

export const kindOf = (type: string) => kinds[type]

/** The rows of a reply as their kind reads them. */
export const rowsOf = (type: string, rows: object[]): object[] => fill([kinds[type]?.shape ?? {}], rows)

/** The first results of one kind, or the words and the question that stand among them. */
export const resultGroup = { type: '', typename: '', total: '', moreurl: '', morebtn: '', search: [{}] }
