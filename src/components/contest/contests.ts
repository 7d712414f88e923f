import type { Component } from 'vue'
import GiftIcon from '~icons/ph/gift-fill'
import HouseIcon from '~icons/ph/house-fill'
import PencilIcon from '~icons/ph/pencil-simple-line-fill'
import RankingIcon from '~icons/ph/ranking-fill'

/** A contest whose pages lead to one another through a menu at their foot. */
export interface Contest {
  /** Where its pages lie. */
  folder: '61' | 'svideo'
  /** What its pages stand on, which is where their top picture ends. */
  ground: string
  colour: string
  /** Its pages say what they are under a clear header, too. */
  clearTitle?: boolean
  /** The icon may be the name of a picture of its own. */
  menu: { page: string; name: string; icon: Component | string }[]
}

/** Children show their homes, and everybody may vote. */
export const childrenContest: Contest = {
  folder: '61',
  ground: '#ffe3b8',
  colour: '#e8740c',
  clearTitle: true,
  menu: [
    { page: 'home', name: '首页', icon: HouseIcon },
    { page: 'bm', name: '报名', icon: PencilIcon },
    { page: 'rank', name: '排行榜', icon: RankingIcon },
    { page: 'award', name: '奖品', icon: GiftIcon },
  ],
}

/** Short films about projects; a like may bring a red envelope. */
export const filmContest: Contest = {
  folder: 'svideo',
  ground: '#dcd8fd',
  colour: '#6a5be8',
  menu: [
    { page: 'home', name: '首页', icon: 'home' },
    { page: 'rank', name: '楼盘榜', icon: 'house' },
    { page: 'vrank', name: '视频榜', icon: 'video' },
    { page: 'award', name: '奖品', icon: 'gift' },
  ],
}

export const contestAddress = ({ folder }: Contest, page: string) => `/pagesE/activity/${folder}/${page}`
