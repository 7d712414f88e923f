import { routeTable } from './routes'

/** What is fixed when the client is built. */
export const appConfig = {
  pages: routeTable.map(({ path }) => path.slice(1)),
  tabBar: {
    color: '#999999',
    selectedColor: '#fd5f4c',
    backgroundColor: '#fcfcfc',
    list: [
      { pagePath: 'pages/index/index', text: '首页', iconPath: '/static/img/hb_icon01.png', selectedIconPath: '/static/img/hb_icon01s.png' },
      { pagePath: 'pages/index/find', text: '发现', iconPath: '/static/img/hb_icon02.png', selectedIconPath: '/static/img/hb_icon02s.png' },
      { pagePath: 'pages/index/message', text: '消息', iconPath: '/static/img/hb_icon03.png', selectedIconPath: '/static/img/hb_icon03s.png' },
      { pagePath: 'pages/index/my', text: '我的', iconPath: '/static/img/hb_icon04.png', selectedIconPath: '/static/img/hb_icon04s.png' },
    ],
    midButton: { text: '发布', iconPath: '/static/img/mid.png' },
  },
  /** Milliseconds, for every operation that gives no time-out of its own. */
  networkTimeout: { request: 1_800_000, uploadFile: 300_000, downloadFile: 360_000, connectSocket: 60_000 },
  appname: 'Veranto',
  entryPagePath: 'pages/index/index',
  versionName: '5.50.20',
  versionCode: 187,
  channel: 'xiaomi',
}
