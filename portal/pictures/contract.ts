/*
 * Draws a sheet of paper with a title, six rows, three grey bars and a red seal. It reads only the
 * size, so it looks alike for every id and text.
 */
import { wholeKind } from './kit/stage'
import { bold, box, fade, label, line, middle, svg } from './kit/svg'

/**
 * An empty value is no gap: it is drawn as a dark bar, as a covered name.
 */
const rows = [['出卖人', ''], ['买受人', ''], ['房屋坐落', '江滨花园3栋501室'], ['建筑面积', '89.6平方米'], ['成交总价', '人民币玖拾叁万元整'], ['签订日期', '2025年9月18日']] as const

/** A contract of sale as a deal's proof, whose names are covered. */
export const contract = wholeKind(750, 1060, ({ w, h }) =>
  box(0, 0, w, h, '#e8eaee') + box(40, 48, w - 80, h - 96, '#fffefb')
  + label(w / 2, 128, '存量房买卖合同', 34, '#22262c', `${middle} ${bold} letter-spacing="3"`)
  + line(`M88 160H${w - 88}`, '#c9ccd2', 2)
  + rows.map(([name, value], row) => {
    // Rows run from 214 to 514, clear of the grey bars that start at 598.
    const y = 214 + row * 60
    return label(88, y, `${name}：`, 21, '#5b626d') + (value ? label(206, y, value, 21, '#22262c') : box(206, y - 21, 176, 29, '#22262c')) + line(`M200 ${y + 13}H${w - 88}`, '#dfe2e7', 2)
  }).join('')
  + [0, 1, 2].map(row => line(`M88 ${598 + row * 32}H${w - (row === 2 ? 256 : 88)}`, '#e3e5ea', 10)).join('')
  + fade(0.75, svg`<circle cx="${w - 160}" cy="${h - 136}" r="53" fill="none" stroke="#c8372b" stroke-width="4"/>` + label(w - 160, h - 125, '★', 35, '#c8372b', middle)))
