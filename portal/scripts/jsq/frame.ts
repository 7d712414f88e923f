import { share } from '../../links'
import { photo } from '../../photo'

/** The calculators, in the order in which each offers the others. */
const calculators = {
  fdjsq: { title: '房贷计算器', words: '房贷计算器 月供利息一算便知' },
  tqhdjsq: { title: '提前还款计算器', words: '提前还款计算器 早还能省多少' },
  szgjsq: { title: '商转公计算器', words: '商转公计算器 转公积金省多少' },
  llxtjsq: { title: '利率调整计算器', words: '利率调整计算器 下调后少还多少' },
  sfjsq: { title: '税费计算器', words: '税费计算器 买卖二手房心里有数' },
  txnljsq: { title: '法定退休年龄计算器', words: '退休年龄计算器 哪天退休算一算' },
}
type Calculator = keyof typeof calculators

const others = (own: Calculator) => Object.entries(calculators).filter(([name]) => name !== own)
  .map(([name, { title }]) => ({ name: title.replace('计算器', '').replace('法定', ''), icon: '/static/my/jsq.png', url: `/pagesI/${name}/index` }))

const shareOf = (own: Calculator) => share(`/pagesI/${own}/index`, calculators[own].title, calculators[own].words.split(' ')[1])

/** What a calculator's form has around it. */
export const formFrame = (own: Calculator) => ({
  title: calculators[own].title,
  banner: photo('banner', own.length, { w: 750, h: 420, text: calculators[own].words }),
  share: shareOf(own),
  menuItem: [...others(own), { name: '合同备案', icon: '/static/my/rz01.png', url: '/pagesI/spfht/htbacx' }],
})

/** What a result has: its code leads others to the form. */
export const resultFrame = (own: Calculator, origin: string) => ({
  title: calculators[own].title,
  share: shareOf(own),
  ewm: photo('qr', own, { text: `${origin}/share/pagesI/${own}/index` }),
  ewmText: '扫码再算一笔',
})

