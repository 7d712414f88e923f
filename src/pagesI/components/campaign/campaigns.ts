/**
 * The pictures on a tour's photo, by their names among the campaign's pictures or by their whole address: a ring that turns
 * around the mark of a panorama or of a view from above, and the mark of a film.
 */
export interface TourMarks {
  ring: string
  vr: string
  hp: string
  video?: string
}

/** One of the portal's campaigns: a few pages in a folder of `pagesI`, over a script of its own. */
export interface Campaign {
  folder: string
  script: string
  /** Where its pictures lie. */
  pictures: string
  /** What the header of its home says before the first reply. */
  title?: string
  /** The same on its other pages, where these have no words of their own. */
  listTitle?: string
  /** The mini-program card that goes along with a share, see `<page-shell>`. */
  card: 'allowed' | 'asked' | 'always'
  /** Whose title, pictures and share a list shows: those of its first page, of the latest, or of each the first that says something. */
  head: 'first' | 'latest' | 'kept'
  /**
   * Where the button to the campaign's home stands: on its `other` pages, or on these only where no page lies below (`alone`). On
   * the home itself it leads to the client's home: there `always`, or only there (`home`).
   */
  homeButton?: 'alone' | 'other' | 'always' | 'home'
  /** The colour behind its cards. */
  ground: string
  /** The colour of its header, where that isn't white. */
  header?: string
  /** The header lies clear over the pictures and all that passes below them. */
  clearHeader?: boolean
  /** The colour of quiet words on the ground. */
  quiet?: string
  /** What stands before the time left, where the replies don't say; whole days are then told only while there are some. */
  clock?: string
  /** Coupons and homes show their labels also where nothing stands behind them. */
  allLabels?: boolean
  /** Coupons that nobody has claimed yet don't say so. */
  quietCounts?: boolean
  /** The word for an agent's or a consultant's chat. */
  chat?: string
  /** What stands before the kind of a tour. */
  tour?: string
  marks?: TourMarks
  /** The marks on the page of all tours, where these are others. */
  listMarks?: TourMarks
  /** There, nothing stands for a phone that a tour doesn't have. */
  listKnownPhones?: boolean
  /** Its rows of projects. */
  projects?: {
    /** What a touch has to hit to open the project; by default the whole row. */
    opens?: 'photo' | 'name'
    /** The sale state lies on the photo, and the ways to reach somebody are icons. */
    icons?: boolean
    /** Nothing stands in the place of a price that isn't known. */
    noPrice?: boolean
  }
}

const turning: TourMarks = { ring: 'v_bg', vr: 'vr', hp: 'hp' }

export const fxzy2024: Campaign = {
  folder: 'fxzy2024',
  script: '/fxzy2024.php',
  pictures: '/static/fxzy2024',
  card: 'allowed',
  head: 'latest',
  ground: '#a82318',
  quiet: '#f8c3af',
  marks: { ...turning, video: 'video' },
  listMarks: { ring: '/static/haofang/vr_01.png', vr: 'vr', hp: 'hp', video: '/static/haofang/v_04.png' },
  projects: { opens: 'name', icons: true },
}

export const fxzy2023: Campaign = {
  folder: 'fxzy2023',
  script: '/fxzy2023.php',
  pictures: '/static/fxzy2023',
  card: 'asked',
  head: 'kept',
  ground: '#a62b1f',
  quiet: '#f8c3af',
}

export const fxzy2025: Campaign = {
  folder: 'fxzy2025',
  script: '/fxzy2025.php',
  pictures: '/static/fxzy2025',
  title: '2025返乡置业',
  card: 'allowed',
  head: 'first',
  homeButton: 'alone',
  ground: '#b85200',
  quietCounts: true,
}

export const fxzy2026: Campaign = {
  folder: 'fxzy2026',
  script: '/fxzy2026.php',
  pictures: '/static/2026fxzy',
  title: '2026返乡置业',
  card: 'allowed',
  head: 'first',
  homeButton: 'alone',
  ground: '#b8372a',
  chat: '在线微聊',
}

export const newyear2022: Campaign = {
  folder: 'newyear2022',
  script: '/fxzy2022.php',
  pictures: '/static/newyear2022',
  card: 'asked',
  head: 'kept',
  ground: '#a11c26',
  quiet: '#f8c3af',
}

export const festival919: Campaign = {
  folder: '919',
  script: '/2021919.php',
  pictures: '/static/img/919',
  title: '919超级淘房节',
  card: 'always',
  head: 'latest',
  ground: '#b53c0a',
  header: '#f46625',
  clock: '距抢购结束',
  allLabels: true,
}

export const goodhouse: Campaign = {
  folder: 'goodhouse',
  script: '/goodhouse2022.php',
  pictures: '/static/img/goodhouse',
  listTitle: '好房节',
  card: 'asked',
  head: 'latest',
  ground: '#0e7a4f',
}

export const mjhx2024: Campaign = {
  folder: 'mjhx2024',
  script: '/mjhx2024.php',
  pictures: '/static/img/mjhx2024',
  listTitle: '2024卖旧换新',
  card: 'allowed',
  head: 'first',
  homeButton: 'alone',
  ground: '#1d4fa8',
  projects: { icons: true, noPrice: true },
}

export const hfz2024: Campaign = {
  folder: 'hfz2024',
  script: '/hfz2024.php',
  pictures: '/static/hfz2024',
  title: '寻找Norvale好房子',
  listTitle: '寻找Norvale好房子',
  card: 'allowed',
  head: 'first',
  homeButton: 'alone',
  ground: '#a82318',
  chat: '在线微聊',
  marks: turning,
  listMarks: { ring: 'vr_01', vr: 'vr_02', hp: 'vr_03' },
  projects: { opens: 'photo', icons: true },
}

export const fzh2026: Campaign = {
  folder: 'fzh2026',
  script: '/fzh2026.php',
  pictures: '/static/fzh2026',
  title: '2026Norvale房展会',
  listTitle: '2026房展会',
  card: 'allowed',
  head: 'first',
  homeButton: 'alone',
  ground: '#1f57b8',
  chat: '在线微聊',
  marks: turning,
  listKnownPhones: true,
}

export const haofang: Campaign = {
  folder: 'haofang',
  script: '/haofang_2023july.php',
  pictures: '/static/haofang',
  title: '7月挑好房',
  card: 'allowed',
  head: 'latest',
  homeButton: 'home',
  ground: '#5146b8',
  tour: '查看',
  marks: { ring: 'vr_01', vr: 'vr_02', hp: 'vr_03', video: 'v_04' },
}

export const youju: Campaign = {
  folder: 'youju',
  script: '/youju2023.php',
  pictures: '/static/img/youju',
  title: '2023Norvale优居计划',
  listTitle: '2023Norvale优居计划',
  card: 'asked',
  head: 'latest',
  homeButton: 'always',
  ground: '#0f7f52',
  projects: { noPrice: true },
}

export const double11: Campaign = {
  folder: '1111',
  script: '/202111.php',
  pictures: '/static/img/1111',
  card: 'always',
  head: 'first',
  homeButton: 'other',
  ground: '#a82318',
  clearHeader: true,
}
