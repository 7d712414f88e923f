/*
 * Shows sample codes to scan, one picture for each kind of content. The texts are made anew
 * whenever the panel is shown, because the check-in sample is scrambled with the key word from the
 * environment.
 */
import { photo } from '../photo'
import { html } from '../server/html'
import type { Panel } from './panel'

/** As the client reads it: each character's code plus the sum of the key word's codes. */
function scrambled(text: string, keyword = '') {
  const codes = (of: string) => Array.from({ length: of.length }, (_, at) => of.charCodeAt(at))
  // With the key word "ab" the offset is 97 + 98 = 195, so "c" (99) becomes 294. Without a key
  // word it is 0, and the plain codes come out, joined by commas.
  const offset = codes(keyword).reduce((sum, code) => sum + code, 0)
  return codes(text).map(code => code + offset).join()
}

const samples = (keyword?: string) => ({
  打开网页: '[tandu]url|https://example.com/?from=scan',
  到访签到: `[tandu]active|${scrambled('checkin=101', keyword)}`,
  打开页面: '[tandu]app|/pagesA/index/zt_detail?id=1',
  显示文字: '[tandu]text|欢迎来到Norvale',
  核销奖品: '[tandu]app|%2FpagesI%2Fjizi%2Fhexiao%3Fid%3D1%26ac%3Dhexiao%26hxuid%3D1',
  其他二维码: 'https://example.com/',
})

export const qrCodes: Panel = {
  title: '扫一扫',
  show: env => html`<p>用客户端“我的”里的扫一扫扫描；没有相机时，先保存图片，再从相册选择。</p>
    <div style="display: flex; flex-wrap: wrap; gap: 16px">${Object.entries(samples(env.VITE_QR_KEYWORD)).map(([name, text]) =>
      html`<figure style="margin: 0; text-align: center"><img src="${photo('qr', name, { w: 200, h: 200, text })}" alt="${text}" width="200" height="200"><figcaption>${name}</figcaption></figure>`)}</div>`,
}
