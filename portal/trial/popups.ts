/*
 * Chooses which popup the home page shows. The choice lives in the shared object `asked`: `act`
 * writes it, and `show` reads it back to preselect the option.
 */
import { asked } from '../scripts/index2025/popups'
import { html } from '../server/html'
import type { Panel } from './panel'

/**
 * The keys are the values stored in `asked.popup`, and the empty one, also taken when the field is
 * missing, means none.
 */
const names = { '': '不显示', envelope: '红包', fullscreen: '全屏广告', floatAd: '浮动广告', house: '推荐楼盘', update: '新版本', all: '全部' }

export const popups: Panel = {
  title: '首页弹窗',
  show: () => html`
    <label>显示<select name="popup">${Object.entries(names).map(([value, name]) =>
      html`<option value="${value}" ${value === asked.popup ? 'selected' : ''}>${name}</option>`)}</select></label>
    <button>保存</button>`,
  act: ({ popup = '' }) => {
    asked.popup = popup
    return '下次启动客户端时显示'
  },
}
