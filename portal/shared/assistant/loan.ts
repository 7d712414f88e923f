import { DOWN_PAYMENT, instalment, rateOf } from '../../city/money'

const YEARS = 30
const RATE = rateOf('commercial', YEARS)

/** What a loan over so many 万 yuan costs a month, in yuan. */
const monthly = (loan: number) => Math.round(instalment(loan * 10000, RATE, YEARS))

/** What somebody pays who buys at this price, in 万 yuan. */
export function loanText(total: number) {
  const rows = [DOWN_PAYMENT / 100, 0.3, 0.5].map(part => `| ${part * 100}% | ${Math.round(total * part)}万 | ${Math.round(total * (1 - part))}万 | **${monthly(total * (1 - part))}元** |`)
  return `按总价**${total}万**、商业贷款${YEARS}年、年利率${RATE}%、等额本息估算：

| 首付比例 | 首付 | 贷款 | 月供 |
| --- | --- | --- | --- |
${rows.join('\n')}

### 怎么选更稳妥

1. 月供不超过家庭月收入的**40%**，留足半年生活费
2. 公积金能贷的部分先用满，利率更低
3. 除了首付，还要准备契税、维修基金和装修预算

> 具体利率和额度以银行审批为准。`
}
