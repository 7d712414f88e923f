import { DOWN_PAYMENT, instalment, loanFor, rateOf, rounded } from '../../city/money'

/** What a loan costs a month: the one that a question names, or those for a home at this price; both in 万 yuan. */
export function loanText(question: string, total: number) {
  const asked = Number(/贷款?\s*(\d{1,4})\s*万/.exec(question)?.[1])
  const years = Number(/(?<!\d)([5-9]|[12]\d|30)\s*年/.exec(question)?.[1] ?? 30)
  const byFund = question.includes('公积金') && !question.includes('商')
  const rate = rateOf(byFund ? 'fund' : 'commercial', years)
  const costs = (loan: number) => [`${loan}万`, `**${Math.round(instalment(loan * 10000, rate, years))}元**`]
  const rows = asked
    ? [['贷款', '月供'], ['---', '---'], costs(asked)]
    : [['首付比例', '首付', '贷款', '月供'], ['---', '---', '---', '---'], ...[DOWN_PAYMENT, 30, 50].map(part => {
        const loan = loanFor(total, part)
        return [`${part}%`, `${rounded(total - loan)}万`, ...costs(loan)]
      })]
  return `按${asked ? '' : `总价**${total}万**、`}${byFund ? '公积金' : '商业'}贷款${years}年、年利率${rate}%、等额本息估算：

${rows.map(row => `| ${row.join(' | ')} |`).join('\n')}

### 怎么选更稳妥

1. 月供不超过家庭月收入的**40%**，留足半年生活费
2. 公积金能贷的部分先用满，利率更低
3. 除了首付，还要准备契税、维修基金和装修预算

> 具体利率和额度以银行审批为准。`
}
