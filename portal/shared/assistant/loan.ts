import { DOWN_PAYMENT, instalment, rateOf } from '../../city/money'
import { difference } from '../loan'

const YEARS = 30
const RATE = rateOf('commercial', YEARS)

/** What a loan over so many 万 yuan costs a month, in yuan. */
const monthly = (loan: number) => Math.round(instalment(loan * 10000, RATE, YEARS))

/** What somebody pays who buys at this price, in 万 yuan; the loan is a whole number of them. */
export function loanText(total: number) {
  const rows = [DOWN_PAYMENT, 30, 50].map((part) => {
    const loan = Math.floor(total * (100 - part) / 100)
    return `| ${part}% | ${difference(total, loan)}万 | ${loan}万 | **${monthly(loan)}元** |`
  })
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
