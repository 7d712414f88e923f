import { rates } from '../../city/money'
import { share } from '../../links'
import { photo } from '../../photo'
import type { Motif } from '../../pictures/kit/motifs'
import { buyerTools } from '../../shared/buyerTools'

/** Each calculator's title, and the picture and the words above its form. */
const calculators = {
  fdjsq: { title: '房贷计算器', art: 'savings', words: '月供利息一算便知 每个月还多少都列给您' },
  tqhdjsq: { title: '提前还款计算器', art: 'key', words: '手里有余钱要不要早还 先算算能省多少利息' },
  szgjsq: { title: '商转公计算器', art: 'contract', words: '商贷转公积金贷 看看利息能省多少' },
  llxtjsq: { title: '利率调整计算器', art: 'chart', words: '利率变了月供也变 看看每月少还多少' },
  sfjsq: { title: '税费计算器', art: 'house', words: '买房税费先算清 新房和二手房都能算' },
  txnljsq: { title: '法定退休年龄计算器', art: 'calendar', words: '哪年哪月能退休 选好出生年月就知道' },
} satisfies Record<string, { title: string; art: Motif; words: string }>
type Calculator = keyof typeof calculators

const shareOf = (own: Calculator) => share(`/pagesI/${own}/index`, calculators[own].title, calculators[own].words.split(' ')[1])

export const bannerOf = (art: Motif, words: string) => photo('tool', art, { w: 750, h: 350, text: words })

/** What a calculator's form has around it. */
export const formFrame = (own: Calculator) => ({
  title: calculators[own].title,
  banner: bannerOf(calculators[own].art, calculators[own].words),
  share: shareOf(own),
  menuItem: buyerTools.filter(({ url }) => !url.startsWith(`/pagesI/${own}/`)).map(({ name, icon, url }) => ({ name, icon: `/static/${icon}`, url })),
})

/** What a result has: its code leads others to the form. */
export const resultFrame = (own: Calculator, origin: string) => ({
  title: calculators[own].title,
  share: shareOf(own),
  ewm: photo('qr', own, { text: `${origin}/share/pagesI/${own}/index` }),
  ewmText: '扫码再算一笔',
})

/** The rates that forms offer, that of long loans first; theirs run for five years at least. */
const offered = (kind: 'commercial' | 'fund') => rates[kind].filter(([years]) => years >= 5).reverse()
  .map(([years, rate]) => ({ name: `${rate}%（5年${years > 5 ? '以上' : '以内'}）`, rate }))

export const rateLists = { SDRateList: offered('commercial'), GDRateList: offered('fund') }
