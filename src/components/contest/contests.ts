/** A contest whose pages lead to one another through a menu at their foot. */
export interface Contest {
  /** Where its pages lie. */
  folder: '61' | 'svideo'
  /** What its pages stand on, which is where their top picture ends. */
  ground: string
  colour: string
  /** Its pages say what they are under a clear header, too. */
  clearTitle?: boolean
  /** `picture` is one of the contest's own, in place of an icon. */
  menu: { page: string; name: string; picture?: string }[]
}

/** Children show their homes, and everybody may vote. */
export const childrenContest: Contest = {
  folder: '61',
  ground: '#ffe3b8',
  colour: '#e8740c',
  clearTitle: true,
  menu: [
    { page: 'home', name: '首页' },
    { page: 'bm', name: '报名' },
    { page: 'rank', name: '排行榜' },
    { page: 'award', name: '奖品' },
  ],
}

/** Short films about projects; a like may bring a red envelope. */
export const filmContest: Contest = {
  folder: 'svideo',
  ground: '#dcd8fd',
  colour: '#6a5be8',
  menu: [
    { page: 'home', name: '首页', picture: 'home' },
    { page: 'rank', name: '楼盘榜', picture: 'house' },
    { page: 'vrank', name: '视频榜', picture: 'video' },
    { page: 'award', name: '奖品', picture: 'gift' },
  ],
}

export const contestAddress = ({ folder }: Contest, page: string) => `/pagesE/activity/${folder}/${page}`
