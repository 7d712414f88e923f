import { isAsked } from './index2025/popups'
import { done, script } from '../script'

export default script({
  read: {
    /** The update check. Nothing newer than this client exists; the trial page has it offered all the same, with some file as the package. */
    '': ({ number, origin }) => ({
      update: isAsked('update'),
      ios_update: isAsked('update'),
      version: '5.51.0',
      versionCode: number('versionCode') + 1,
      ios_versionCode: number('versionCode') + 1,
      android_url: `${origin}/icon-512.png`,
      ios_url: `${origin}/trial`,
      show_note: '<p>1. 首页改版，找房更快</p><p>2. 地图找房支持画圈</p><p>3. 修复已知问题</p>',
    }),
  },
  write: {
    setLog: () => done(),
  },
})
